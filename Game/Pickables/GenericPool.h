#pragma once

#include <algorithm>
#include <list>
#include <map>
#include <string>

#include "Game/Core/Utils/GenericFactory.h"

namespace game {

// A factory that keeps released objects for reuse. The pool holds one reference on each of its objects, ready
// or handed out.
//
// The product offers Restart(context), Finalize() and GetType(); the cloner makes the context of objects that
// the pool creates in advance.
template <typename Id, typename Product, typename Context, typename Cloner, bool UseAvailability,
          bool NullIfUnknown>
class GenericPool : public GenericFactory<Id, Product, Context, UseAvailability, NullIfUnknown> {
public:
    // So many more ready objects.
    void AddCache(Id id, int count) {
        for (int i = 0; i < count; ++i) {
            Context context = Cloner()();
            Product* product = this->GenericCreate(id, context);
            if (!product) return;
            product->retain();
            m_cache[id].push_back(product);
        }
    }

    // The object that has waited longest, restarted with the context. Makes some when none is ready; null
    // when that fails.
    Product* FromCache(Id id, Context context) {
        constexpr int Refill = 3;
        if (m_cache[id].empty()) AddCache(id, Refill);
        if (m_cache[id].empty()) return nullptr;
        Product* product = m_cache[id].front();
        m_cache[id].pop_front();
        m_inUse[id].push_back(product);
        product->Restart(std::move(context));
        return product;
    }

    // By an alias or a list of them, as GenericFactory::GenericCreate.
    Product* FromCache(const std::string& names, Context context) {
        Id id;
        return this->DrawId(names, id) ? FromCache(id, std::move(context)) : nullptr;
    }

    // Takes back what FromCache handed out. Anything else is left alone.
    void ToCache(Product* product) {
        std::list<Product*>& inUse = m_inUse[product->GetType()];
        auto found = std::find(inUse.begin(), inUse.end(), product);
        if (found == inUse.end()) return;
        inUse.erase(found);
        m_cache[product->GetType()].push_back(product);
    }

    // Lets go of all objects. Those in a level live on until it releases them.
    void Empty() {
        for (auto* lists : {&m_cache, &m_inUse}) {
            std::map<Id, std::list<Product*>> objects;
            objects.swap(*lists);
            for (auto& [id, list] : objects) {
                for (Product* product : list) {
                    product->Finalize();
                    product->release();
                }
            }
        }
    }

private:
    std::map<Id, std::list<Product*>> m_cache;  // Ready, oldest first.
    std::map<Id, std::list<Product*>> m_inUse;
};

}  // namespace game
