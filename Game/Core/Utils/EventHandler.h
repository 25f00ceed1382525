#pragma once

namespace game {

// Base of what an event tells its listener. Each raiser derives its own record.
struct EventArgs {};

// A record that carries one value.
template <typename T, typename Base = EventArgs>
struct GenericData : Base {
    GenericData() = default;
    explicit GenericData(const T& value) : value(value) {}

    T value{};
};

// Tells one listener about an event: a member function on an object that the handler does not own.
// Subscribing again replaces the listener; he must unsubscribe before he dies.
//
//     button.m_clicked.Subscribe<Menu, &Menu::OnClicked>(this);
//     void Menu::OnClicked(void* sender, const ClickArgs& args);
template <typename Args, typename Sender = void>
class EventHandler {
public:
    using Stub = void (*)(void* object, Sender* sender, const Args& args);

    EventHandler() = default;
    EventHandler(void* object, Stub stub) : m_object(object), m_stub(stub) {}

    // Calls one member function of one class on an untyped object.
    template <typename T, void (T::*Method)(Sender*, const Args&)>
    static void method_stub(void* object, Sender* sender, const Args& args) {
        (static_cast<T*>(object)->*Method)(sender, args);
    }

    template <typename T, void (T::*Method)(Sender*, const Args&)>
    void Subscribe(T* object) {
        m_object = object;
        m_stub = &method_stub<T, Method>;
    }

    void Unsubscribe() { m_object = nullptr; }

    bool HasListener() const { return m_object != nullptr; }
    bool IsListener(const void* object) const { return object && m_object == object; }

    // Does nothing when nobody listens. The listener may unsubscribe or replace himself, or destroy
    // the object that holds this handler.
    void Raise(Sender* sender, const Args& args) const {
        if (m_object) m_stub(m_object, sender, args);
    }

private:
    void* m_object = nullptr;
    Stub m_stub = nullptr;
};

}  // namespace game
