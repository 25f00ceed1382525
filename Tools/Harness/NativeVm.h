#pragma once

#include <jni.h>

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <variant>
#include <vector>

namespace engine {

// Stands in for the Java virtual machine where there is none: a table of our own functions that answers the
// JNI calls the game makes. What it is asked to do reaches the methods that have been defined here.
//
// It is stricter than a real one: a call with an exception pending, or one that the game never makes, ends
// the process with a message.
class NativeVm {
public:
    // Nothing, a truth value, a number or a text.
    using Value = std::variant<std::monostate, bool, int, std::string>;
    using Arguments = std::vector<Value>;
    // An exception that it throws is pending in Java afterwards.
    using Method = std::function<Value(const Arguments&)>;

    static NativeVm& getInstance();
    // From now on the game's calls into Java arrive here.
    void install();
    JNIEnv* getEnv();

    // A class path with slashes, and a signature such as "(Ljava/lang/String;I)I". Replaces an earlier one.
    void define(const std::string& classPath, const std::string& name, const std::string& signature,
                Method method);
    void removeClass(const std::string& classPath);

    // A new Java text; whoever asks for it deletes the reference.
    jstring makeText(const std::string& text);
    // References to texts and classes that nobody has deleted yet.
    int getLiveReferences() const;

private:
    NativeVm();
    struct StaticMethod {
        std::string signature;
        Method run;
    };
    struct Reference;
    struct Calls;

    std::map<std::string, std::map<std::string, StaticMethod>> m_classes;  // By path, then name + signature.
    std::recursive_mutex m_lock;
};

// "true" and "false", numbers in digits, texts as they are; nothing is empty.
std::string toText(const NativeVm::Value& value);

}  // namespace engine
