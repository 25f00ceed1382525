/*
 * The one factory is built on the first call, whoever makes it.
 */
#include "Game/Texts/TextFactory.h"

namespace game {

TextFactory* TextFactory::GetInstance() {
    static TextFactory factory;
    return &factory;
}

}  // namespace game
