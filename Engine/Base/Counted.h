#pragma once

#include <utility>

namespace engine {

// An object with counted owners. It is born with one reference, which belongs to its maker.
//
// Most objects come from a `create` function, which gives that first reference away at the end of the
// frame: the object stays only if somebody has kept it by then (a parent, a RefPtr, retain()).
// An object may also be a plain member or be deleted directly; the count is not looked at then.
class Counted {
public:
    Counted() = default;
    Counted(const Counted&) = delete;
    Counted& operator=(const Counted&) = delete;
    virtual ~Counted() = default;

    void retain() { ++m_references; }

    // Destroys the object when this was the last reference.
    void release() {
        if (--m_references != 0) return;
        m_references = Dying;
        delete this;
    }

    // Takes one reference away at the end of the current frame, after drawing. Before the first frame
    // it waits for the end of that one. May be called in a constructor.
    void releaseLater();

    // Negative while the object is being destroyed.
    int getReferenceCount() const { return m_references; }

private:
    // Far from 0: who keeps the object for a moment while it is destroyed must not destroy it again.
    static constexpr int Dying = -1'000'000'000;

    int m_references = 1;
};

// Releases everything that releaseLater() has gathered. The director calls it at the end of each frame,
// tests without frames call it themselves. What is marked meanwhile waits for the next call. False when there
// was nothing.
bool drainDeferredReleases();

// Keeps a counted object for as long as it points to it.
template <class T>
class RefPtr {
public:
    RefPtr() = default;
    RefPtr(std::nullptr_t) {}
    RefPtr(T* object) : m_object(object) {
        if (m_object) m_object->retain();
    }
    RefPtr(const RefPtr& other) : RefPtr(other.m_object) {}
    RefPtr(RefPtr&& other) noexcept : m_object(std::exchange(other.m_object, nullptr)) {}
    ~RefPtr() {
        if (m_object) m_object->release();
    }
    RefPtr& operator=(RefPtr other) noexcept {
        std::swap(m_object, other.m_object);
        return *this;
    }

    T* get() const { return m_object; }
    T* operator->() const { return m_object; }
    T& operator*() const { return *m_object; }
    operator T*() const { return m_object; }

private:
    T* m_object = nullptr;
};

// The way every object of the engine and every node of the game is made: constructed, then initialised.
// Null when `init` answers false, which is an ordinary result. The object dies at the end of the frame
// unless someone keeps it.
template <class T, class... Arguments>
T* make(Arguments&&... arguments) {
    T* object = new T();
    if (object->init(std::forward<Arguments>(arguments)...)) {
        object->releaseLater();
        return object;
    }
    object->release();
    return nullptr;
}

}  // namespace engine
