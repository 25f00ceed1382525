/*
 * Lets the game's JNI code run without Java by filling the JNI function tables with functions of
 * its own. A call goes from FindClass to GetStaticMethodID, which returns a pointer to a method
 * registered with define, and on to call, which reads the arguments by the signature and runs it.
 * Errors that Java would throw set a pending flag for the thread, while wrong use of JNI aborts
 * the program. The registered classes are shared by all threads and guarded by m_lock. install has
 * to run before the engine uses Jni.
 */
#include "Tools/Harness/NativeVm.h"

#include <algorithm>
#include <atomic>
#include <cstdarg>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <exception>
#include <type_traits>

#include "Engine/Base/Utf8.h"
#include "Engine/Host/Jni.h"

namespace engine {

// Goes up with every Reference made and down with every one deleted, on any thread. A number that
// keeps growing shows references that nobody deletes.
static std::atomic<int> s_liveReferences = 0;
// In JNI an exception is pending only for the thread that caused it, hence one flag per thread.
static thread_local bool s_isExceptionPending = false;

// What a jobject points to: a class by its path, or a text.
struct NativeVm::Reference {
    // Kept in UTF-16 because JNI counts lengths and regions in 16-bit units, not in bytes.
    std::u16string text;
    std::string classPath;

    Reference() { ++s_liveReferences; }
    // Has to count as well: the destructor counts every object down, copies included.
    Reference(const Reference& other) : text(other.text), classPath(other.classPath) { ++s_liveReferences; }
    ~Reference() { --s_liveReferences; }

    // A handle is simply the address of its Reference, so this and as() convert without any
    // lookup.
    static Reference* from(jobject object) { return reinterpret_cast<Reference*>(object); }
    template <class T>
    T as() {
        return reinterpret_cast<T>(this);
    }
};

// Stops right at the wrong call, where a real virtual machine might carry on and fail somewhere
// else.
[[noreturn]] static void fail(const char* what) {
    std::fprintf(stderr, "JNI stand-in: %s\n", what);
    std::abort();
}

// JNI allows little more than cleaning up while an exception is pending. The functions that
// delete, release, check or clear therefore don't ask this.
static void refusePendingException() {
    if (s_isExceptionPending) fail("a call while an exception is pending");
}

// Stands in places of many different signatures. That works because it reads no arguments and
// never returns.
static void unanswered() {
    fail("a call that the game never made before; answer it in NativeVm.cpp");
}

// The functions of the table.
struct NativeVm::Calls {
    static Reference* ref(jobject object) {
        if (!object) fail("a null reference");
        return Reference::from(object);
    }

    static jint getVersion(JNIEnv*) { return JNI_VERSION_1_6; }

    static jclass findClass(JNIEnv*, const char* path) {
        refusePendingException();
        NativeVm& vm = getInstance();
        const std::lock_guard guard(vm.m_lock);
        if (!vm.m_classes.count(path)) {
            // As in Java, an unknown class gives null and a pending exception, which the game has
            // to clear before its next call.
            s_isExceptionPending = true;
            return nullptr;
        }
        // Each lookup makes a new reference that the caller has to delete, even for the same
        // class.
        auto* reference = new Reference();
        reference->classPath = path;
        return reference->as<jclass>();
    }

    static jmethodID getStaticMethodId(JNIEnv*, jclass classId, const char* name, const char* signature) {
        refusePendingException();
        NativeVm& vm = getInstance();
        const std::lock_guard guard(vm.m_lock);
        auto& methods = vm.m_classes[ref(classId)->classPath];
        // The key is the name with the signature behind it, such as "ShowAd(I)V", so methods of
        // one name with different parameters stay apart.
        const auto found = methods.find(std::string(name) + signature);
        if (found == methods.end()) {
            s_isExceptionPending = true;
            return nullptr;
        }
        // The id is the address of the stored method, so call needs neither lookup nor lock. It is
        // good only as long as that entry exists.
        return reinterpret_cast<jmethodID>(&found->second);
    }

    static Value call(jmethodID id, va_list list) {
        refusePendingException();
        const auto* method = reinterpret_cast<const StaticMethod*>(id);
        Arguments arguments;
        // Starts behind the opening bracket. With "(Ljava/lang/String;I)V" the L takes an object
        // and moves i to the semicolon, the next round reads the int, and the closing bracket ends
        // the loop.
        for (size_t i = 1; method->signature[i] != ')'; ++i) {
            switch (method->signature[i]) {
                case 'Z':
                    // A jboolean is widened to int when passed through "...", so it has to be read
                    // as one.
                    arguments.emplace_back(va_arg(list, int) != 0);
                    break;
                case 'I':
                    arguments.emplace_back(va_arg(list, int));
                    break;
                case 'L': {
                    const jobject text = va_arg(list, jobject);
                    // Every object is taken for a text, and null becomes an empty one.
                    arguments.emplace_back(text ? fromUtf16(ref(text)->text) : std::string());
                    i = method->signature.find(';', i);
                    break;
                }
                default:
                    // The size of an unknown argument isn't known either, so the rest of the list
                    // couldn't be read.
                    fail("an argument of a kind that the game doesn't use");
            }
        }
        try {
            // m_lock isn't held here, so an answer may itself define methods or look up classes.
            return method->run(arguments);
        } catch (const std::exception&) {
            // A C++ exception becomes a pending Java one instead of passing through the game's JNI
            // code.
            s_isExceptionPending = true;
            return {};
        }
    }

    static void callVoid(JNIEnv*, jclass, jmethodID id, va_list list) { call(id, list); }

    static jboolean callBoolean(JNIEnv*, jclass, jmethodID id, va_list list) {
        const Value result = call(id, list);
        const bool* truth = std::get_if<bool>(&result);
        // An empty result or one of another type counts as false; callInt and callObject likewise
        // fall back to 0 and null.
        return truth && *truth ? JNI_TRUE : JNI_FALSE;
    }

    static jint callInt(JNIEnv*, jclass, jmethodID id, va_list list) {
        const Value result = call(id, list);
        const int* number = std::get_if<int>(&result);
        return number ? *number : 0;
    }

    static jobject callObject(JNIEnv*, jclass, jmethodID id, va_list list) {
        const Value result = call(id, list);
        const std::string* text = std::get_if<std::string>(&result);
        return text ? getInstance().makeText(*text) : nullptr;
    }

    static jstring newString(JNIEnv*, const jchar* characters, jsize length) {
        refusePendingException();
        auto* reference = new Reference();
        reference->text.assign(reinterpret_cast<const char16_t*>(characters), static_cast<size_t>(length));
        return reference->as<jstring>();
    }

    static jstring newStringUtf(JNIEnv*, const char* text) {
        refusePendingException();
        return getInstance().makeText(text);
    }

    static jsize getStringLength(JNIEnv*, jstring text) {
        refusePendingException();
        return static_cast<jsize>(ref(text)->text.size());
    }

    static void getStringRegion(JNIEnv*, jstring text, jsize start, jsize length, jchar* target) {
        refusePendingException();
        const std::u16string& all = ref(text)->text;
        // Widened before adding, so the sum can't overflow an int. In a text of 5 units, start 3
        // with length 3 is refused, while start 5 with length 0 is fine.
        if (start < 0 || length < 0 || static_cast<size_t>(start) + length > all.size())
            fail("a wrong region");
        std::copy_n(all.data() + start, length, reinterpret_cast<char16_t*>(target));
    }

    static const char* getStringUtfChars(JNIEnv*, jstring text, jboolean* isCopy) {
        refusePendingException();
        if (isCopy) *isCopy = JNI_TRUE;
        // strdup allocates with malloc, which is why releaseStringUtfChars has to use free and not
        // delete.
        return strdup(fromUtf16(ref(text)->text).c_str());
    }

    static void releaseStringUtfChars(JNIEnv*, jstring, const char* characters) {
        std::free(const_cast<char*>(characters));
    }

    static jobject newReference(JNIEnv*, jobject object) {
        // Serves local and global references alike. Each is a full copy with a life of its own, so
        // deleting one leaves the others valid.
        return object ? (new Reference(*ref(object)))->as<jobject>() : nullptr;
    }
    static void deleteReference(JNIEnv*, jobject object) { delete Reference::from(object); }

    static jboolean exceptionCheck(JNIEnv*) { return s_isExceptionPending ? JNI_TRUE : JNI_FALSE; }
    static void exceptionDescribe(JNIEnv*) {}
    static void exceptionClear(JNIEnv*) { s_isExceptionPending = false; }

    static jint getJavaVm(JNIEnv*, JavaVM** vm) {
        *vm = Jni::getVm();
        return JNI_OK;
    }

    static jint getEnv(JavaVM*, void** env, jint) {
        *env = getInstance().getEnv();
        return JNI_OK;
    }
    // Threads need no setting up, so attaching only hands out the shared environment and detaching
    // has nothing to undo.
    static jint attach(JavaVM*, void** env, void*) { return getEnv(nullptr, env, 0); }
    static jint detach(JavaVM*) { return JNI_OK; }
};

// The same table with every place taken, so that a call we don't answer says so.
template <class Table>
static Table makeTable() {
    static_assert(std::is_trivially_copyable_v<Table>);
    Table table;
    auto** places = reinterpret_cast<void (**)()>(&table);
    // Treats the table as an array of pointers, which fits as every place in it has the size of
    // one. Those assigned afterwards replace this default.
    std::fill_n(places, sizeof(Table) / sizeof(*places), unanswered);
    return table;
}

NativeVm::NativeVm() = default;

NativeVm& NativeVm::getInstance() {
    static auto* vm = new NativeVm();
    return *vm;
}

JNIEnv* NativeVm::getEnv() {
    static const JNINativeInterface_ functions = [] {
        auto table = makeTable<JNINativeInterface_>();
        table.GetVersion = Calls::getVersion;
        table.FindClass = Calls::findClass;
        table.GetStaticMethodID = Calls::getStaticMethodId;
        // Only the V forms are filled in, because the C++ wrappers of JNIEnv with "..." pass their
        // arguments on to them.
        table.CallStaticVoidMethodV = Calls::callVoid;
        table.CallStaticBooleanMethodV = Calls::callBoolean;
        table.CallStaticIntMethodV = Calls::callInt;
        table.CallStaticObjectMethodV = Calls::callObject;
        table.NewString = Calls::newString;
        table.NewStringUTF = Calls::newStringUtf;
        table.GetStringLength = Calls::getStringLength;
        table.GetStringRegion = Calls::getStringRegion;
        table.GetStringUTFChars = Calls::getStringUtfChars;
        table.ReleaseStringUTFChars = Calls::releaseStringUtfChars;
        table.NewLocalRef = Calls::newReference;
        table.DeleteLocalRef = Calls::deleteReference;
        table.NewGlobalRef = Calls::newReference;
        table.DeleteGlobalRef = Calls::deleteReference;
        table.ExceptionCheck = Calls::exceptionCheck;
        table.ExceptionDescribe = Calls::exceptionDescribe;
        table.ExceptionClear = Calls::exceptionClear;
        table.GetJavaVM = Calls::getJavaVm;
        return table;
    }();
    // Unlike in a real virtual machine all threads share this one environment. It keeps a pointer
    // to the table, so both are static.
    static JNIEnv env{&functions};
    return &env;
}

void NativeVm::install() {
    static const JNIInvokeInterface_ functions = [] {
        auto table = makeTable<JNIInvokeInterface_>();
        table.GetEnv = Calls::getEnv;
        table.AttachCurrentThread = Calls::attach;
        table.AttachCurrentThreadAsDaemon = Calls::attach;
        table.DetachCurrentThread = Calls::detach;
        return table;
    }();
    static JavaVM vm{&functions};
    Jni::setVm(&vm);
}

void NativeVm::define(const std::string& classPath, const std::string& name, const std::string& signature,
                      Method method) {
    const std::lock_guard guard(m_lock);
    // Defining the same name and signature again replaces the answer. The signature is stored
    // beside it because call reads the arguments by it.
    m_classes[classPath][name + signature] = {signature, std::move(method)};
}

void NativeVm::removeClass(const std::string& classPath) {
    const std::lock_guard guard(m_lock);
    // Later lookups of the class fail as for an unknown one. Method ids obtained before point to
    // entries that are gone and mustn't be used any more.
    m_classes.erase(classPath);
}

// The caller owns the new reference and has to delete it through the environment. A pending
// exception doesn't matter here, so code outside a JNI call can use it too.
jstring NativeVm::makeText(const std::string& text) {
    auto* reference = new Reference();
    reference->text = toUtf16(text);
    return reference->as<jstring>();
}

int NativeVm::getLiveReferences() const {
    return s_liveReferences;
}

// Texts come without quotes, and an empty Value gives an empty text.
std::string toText(const NativeVm::Value& value) {
    if (const bool* truth = std::get_if<bool>(&value)) return *truth ? "true" : "false";
    if (const int* number = std::get_if<int>(&value)) return std::to_string(*number);
    if (const std::string* text = std::get_if<std::string>(&value)) return *text;
    return "";
}

}  // namespace engine
