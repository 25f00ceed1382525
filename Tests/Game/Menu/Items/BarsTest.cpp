/*
 * Checks the arithmetic of small menu controls: bars that fill smoothly or in segments, a name and
 * a value about a gap, and a slider. The fixture registers frames of known size, from which the
 * expected places follow. Controls that need neither frames nor touches are read directly; the
 * animated bar and the slider go into the scene first.
 */
#include "Engine/Scene/Label.h"
#include "Engine/Scene/ProgressTimer.h"
#include "Game/Menu/Items/DiscreteProgressBar.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Game/Menu/Items/ProgressBar.h"
#include "Game/Menu/Items/Slider.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class BarsTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        addFrame("wide.png", 200, 10);
        addFrame("high.png", 10, 200);
        addFrame("small.png", 10, 10);
        addFrame("knob.png", 20, 20);
    }
};

TEST_F(BarsTest, ABarIgnoresValuesOutsideItsRange) {
    ProgressBar* bar = ProgressBar::create(50, "", "wide.png", false);
    // 25 of 50 is 50 percent; 51 and -1 leave it there instead of being clamped.
    for (const float value : {25.0f, 51.0f, -1.0f}) bar->SetValue(value);
    EXPECT_EQ(bar->m_timer->getPercentage(), 50);

    ProgressBar stretched(100);
    stretched.initFast("", "wide.png");
    stretched.SetValue(25);
    EXPECT_EQ(stretched.m_fill->getScaleX(), 0.25f);
    EXPECT_EQ(stretched.m_fill->getPositionX(), 25);
}

TEST_F(BarsTest, AnAnimatedBarMovesToItsValue) {
    ProgressBar* bar = ProgressBar::create(100, "", "high.png", false);
    bar->m_rate = 120;
    m_gameScene->addChild(bar);
    bar->SetValue(50);
    frame(10);
    // 120 a second make 2 a frame, thus 20 after ten frames; the tolerance lets one frame more or
    // less pass. Twenty more would reach 60, but the bar stops at its value.
    EXPECT_NEAR(bar->m_timer->getPercentage(), 20, 2.01f);
    frame(20);
    EXPECT_EQ(bar->m_timer->getPercentage(), 50);
}

TEST_F(BarsTest, SegmentsShowValueAndPreview) {
    DiscreteProgressBarDesc desc;
    desc.segmentCount = 5;
    desc.previewValue = 4;
    desc.gap = 1;
    desc.filledImage = desc.emptyImage = desc.previewImage = "small.png";
    DiscreteProgressBar bar(desc);
    bar.m_value = 2;
    bar.init();
    std::map<float, int> shown;  // Visible sprites by their place.
    for (const Node* sprite : bar.getChildren()) shown[sprite->getPositionX()] += sprite->isVisible();
    // A segment of 10 and a gap of 1 give steps of 11. A count of one at each place means that no
    // state covers another.
    EXPECT_EQ(shown, (std::map<float, int>{{-22.5f, 1}, {-11.5f, 1}, {-0.5f, 1}, {10.5f, 1}, {21.5f, 1}}));
}

TEST_F(BarsTest, ALabelSpriteStandsAboutItsGap) {
    LabelSpriteDesc desc = LabelSpriteDesc::createTitle("1234567890", "5");
    desc.gap = 10;
    desc.maxNameWidth = 80;
    const LabelSprite* sprite = LabelSprite::create(desc);
    EXPECT_EQ(sprite->GetNameLabel()->getBoundingBox().getMaxX(), -5);
    // Ten characters are 100 points wide, and 80 are allowed.
    EXPECT_EQ(sprite->GetNameLabel()->getScale(), 0.8f);
    EXPECT_EQ(sprite->GetValueLabel()->getBoundingBox().getMinX(), 5);
}

TEST_F(BarsTest, ASliderReportsChangesOnly) {
    int changes = 0;
    Slider* slider = Slider::create("knob.png", "knob.png", "wide.png", [&](MenuItem*) { ++changes; });
    slider->setPosition({200, 100});
    m_gameScene->addChild(slider);
    slider->SetSliderPosition(0.25f);
    EXPECT_EQ(changes, 0);
    touch(Phase::Began, {155, 100});
    // The track runs from x 100 to 300. A touch at 155 would mean 0.275, but taking hold of the
    // knob at 150 changes nothing.
    EXPECT_EQ(slider->m_value, 0.25f);
    touch(Phase::Moved, {200, 100});
    EXPECT_EQ(slider->m_value, 0.5f);
    touch(Phase::Moved, {80, 100});
    EXPECT_EQ(slider->m_value, 0);
    touch(Phase::Ended, {60, 100});
    // One change to 0.5 and one to 0; the end at x 60 gives 0 again and is not reported.
    EXPECT_EQ(changes, 2);
    touch(Phase::Began, {200, 120});  // Beside track and knob.
    touch(Phase::Moved, {200, 100});
    EXPECT_EQ(changes, 2);
}

}  // namespace game
