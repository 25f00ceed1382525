/*
 * Checks the texts of an upgrade's info popup against a table of items and owned levels. SetUp()
 * supplies a layout with five named placeholders, the popup fills them from the shop item and the
 * inventory, and read() finds a shown text by the placeholder's name. The inventory is a
 * singleton, so the owned level has to be set before the popup is created.
 */
#include "Engine/Scene/Label.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Popups/ShopNodeInfoPopup.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class ShopNodeInfoPopupTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        Products::GetInstance()->init();
        ShopItems::GetInstance()->init();
        std::vector<LayoutFile::Entry> entries;
        for (const char* name :
             {"AtrLabel2", "CurrentLevelValue", "AtrValue1", "NextLevelLabel", "AtrValue2"})
            entries.push_back(entry(1, Kind::Widget, name));
        writeLayout("ShopItemInfo.csb", entries);
    }

    // What a placeholder of the open popup shows.
    static std::string read(Node* node, const std::string& name) {
        // An empty string stands for hidden, empty and absent alike. Visibility is checked on the
        // label and its direct parent, not further up.
        if (const auto* label = dynamic_cast<Label*>(node); label && node->getName() == name)
            return label->isVisible() && node->getParent()->isVisible() ? label->getText() : "";
        for (Node* child : node->getChildren()) {
            const std::string text = read(child, name);
            if (!text.empty()) return text;
        }
        return "";
    }
};

TEST_F(ShopNodeInfoPopupTest, PresentAndNextLevelAreExplained) {
    // Health gains 80 a level: 400 + 2 * 80 = 560 at level 2, with 640 on offer. Immortality at 5
    // has no next level, so those texts stay empty.
    const struct {
        EShopItems item;
        EProducts product;
        int level;
        const char *current, *nextName, *next;
    } cases[] = {
        {EShopItems::Health, EProducts::HealthUpgrade, 0, "400 ", "FIRST LEVEL", "480 (+80)  "},
        {EShopItems::Health, EProducts::HealthUpgrade, 2, "560 ", "NEXT LEVEL", "640 (+80)  "},
        {EShopItems::Agility, EProducts::AgilityUpgrade, 3, "13 ", "NEXT LEVEL", "14 (+1)  "},
        {EShopItems::Magnet, EProducts::MagnetUpgrade, 0, "15 s", "FIRST LEVEL", "19 (+4)  s"},
        {EShopItems::Immortality, EProducts::ImmortalityUpgrade, 5, "35 s", "", ""},
        {EShopItems::Crystals, EProducts::CrystalsUpgrade, 1, "", "", ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(static_cast<int>(c.item));
        // The level is the amount of the product held, so leftovers from an earlier case could
        // falsify it.
        Inventory::GetInstance()->ClearInventory();
        Inventory::GetInstance()->AddProduct(c.product, c.level);
        ShopNodeInfoPopup* popup = ShopNodeInfoPopup::create(ShopItems::GetInstance()->GetItem(c.item));
        EXPECT_EQ(read(popup, "AtrValue1"), c.current);
        EXPECT_EQ(read(popup, "NextLevelLabel"), c.nextName);
        EXPECT_EQ(read(popup, "AtrValue2"), c.next);
        EXPECT_EQ(read(popup, "AtrLabel2").empty(), std::string(c.next).empty());
    }
}

}  // namespace game
