/*
 * Checks the way from C++ to static Java methods and back, against a virtual machine that runs the
 * methods of a/Service as C++ functions. A test looks a method up, calls it through the returned
 * environment and gives back each local reference it received, because the teardown counts those
 * still alive.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "Engine/Host/Jni.h"
#include "Tools/Harness/NativeVm.h"

using namespace engine;

namespace {

class JniTest : public testing::Test {
protected:
    void SetUp() override {
        m_vm.install();
        m_vm.define("a/Service", "twice", "(Ljava/lang/String;I)Ljava/lang/String;",
                    [](const NativeVm::Arguments& arguments) -> NativeVm::Value {
                        return std::get<std::string>(arguments[0]) + std::get<std::string>(arguments[0]) +
                               std::to_string(std::get<int>(arguments[1]));
                    });
        m_vm.define("a/Service", "fail", "()V", [](const NativeVm::Arguments&) -> NativeVm::Value {
            // Reaches the caller as a pending Java exception, not as a C++ one.
            throw std::runtime_error("in Java");
        });
    }
    void TearDown() override {
        EXPECT_EQ(m_vm.getLiveReferences(), 0);
        // The machine is a single instance, so the class has to be taken out again.
        m_vm.removeClass("a/Service");
        Jni::setVm(nullptr);
    }
    NativeVm& m_vm = NativeVm::getInstance();
};

}  // namespace

TEST_F(JniTest, FailedSearchesAreClean) {
    // No class name, an unknown class, an unknown method, and a known method with another
    // signature. In JNI a failed search leaves an exception pending, which has to be cleared
    // before other calls. A class that was found has to be released as well.
    const struct {
        const char *classPath, *method, *signature;
    } cases[] = {{"", "twice", "()V"},
                 {"no/Such", "twice", "()V"},
                 {"a/Service", "thrice", "()V"},
                 {"a/Service", "twice", "()V"}};
    for (const auto& c : cases) {
        Jni::StaticMethod method;
        EXPECT_FALSE(Jni::findStaticMethod(method, c.classPath, c.method, c.signature));
        EXPECT_FALSE(m_vm.getEnv()->ExceptionCheck());
    }
    Jni::setVm(nullptr);
    Jni::StaticMethod method;
    // The method exists, so only the lack of a machine makes this search fail.
    EXPECT_FALSE(Jni::findStaticMethod(method, "a/Service", "fail", "()V"));
}

TEST_F(JniTest, EveryCharacterSurvivesTheWayThereAndBack) {
    // Characters of one to four bytes. JNI's own form of UTF-8 writes a four-byte one as two
    // halves of three bytes each, so plain UTF-8 cannot simply be handed over.
    for (const std::string text : {"", "plain", "Ж日本", "\xF0\x9F\x97\xA1 sword"}) {
        Jni::StaticMethod method;
        ASSERT_TRUE(
            Jni::findStaticMethod(method, "a/Service", "twice", "(Ljava/lang/String;I)Ljava/lang/String;"));
        const jstring argument = Jni::toJava(method.env, text);
        const auto answer = static_cast<jstring>(
            method.env->CallStaticObjectMethod(method.classId, method.method, argument, -7));
        EXPECT_EQ(Jni::toText(method.env, answer), text + text + "-7");
        method.env->DeleteLocalRef(argument);
        method.env->DeleteLocalRef(answer);
        method.env->DeleteLocalRef(method.classId);
    }
    EXPECT_EQ(Jni::toText(m_vm.getEnv(), nullptr), "");
}

TEST_F(JniTest, AnExceptionInJavaCanBeCleared) {
    Jni::StaticMethod method;
    ASSERT_TRUE(Jni::findStaticMethod(method, "a/Service", "fail", "()V"));
    method.env->CallStaticVoidMethod(method.classId, method.method);
    EXPECT_TRUE(Jni::clearException(method.env));
    // The first call tells that there was an exception, the second that none is left.
    EXPECT_FALSE(Jni::clearException(method.env));
    method.env->DeleteLocalRef(method.classId);
}
