#pragma once

#include "Game/Core/Utils/GenericFactory.h"
#include "Game/Texts/TextBase.h"

namespace game {

// Nothing that a language table needs to know: there for the factory's sake.
struct TextContext {};

// Creates the table of a language.
class TextFactory : public GenericFactory<TextLanguage, TextBase, TextContext, false, false> {
public:
    static TextFactory* GetInstance();
};

// Makes the table class T known as that of a language. Always true.
template <typename T>
bool RegisterTexts(TextLanguage language) {
    return TextFactory::GetInstance()->RegisterClass(language, [](TextContext&) { return new T; });
}

}  // namespace game
