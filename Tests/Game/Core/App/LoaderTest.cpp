#include "Game/Core/App/Loader.h"
#include "Tests/Support/GameStage.h"

using namespace game;

// A loading screen in a window that draws nothing. Its steps note the frame in which they run.
class LoaderTest : public GameStage, public ILoadable {
protected:
    int StartLoading() override { return m_count; }
    void PartialLoad(int step) override {
        EXPECT_EQ(step, int(m_steps.size()));
        m_steps.push_back(m_frame);
    }
    void EndLoading() override {
        m_end = m_frame;
        m_director.replaceScene(engine::make<BasicScene>());
    }
    void Retain() override { ++m_references; }
    void Release() override { --m_references; }

    // The frames of the steps and of the end, counted from the first one of the loading screen.
    std::vector<int> load(int flags, int count) {
        m_count = count;
        m_steps.clear();
        m_end = 0;
        Loader::create(flags, this);
        EXPECT_EQ(m_references, 1);
        for (m_frame = 0; m_frame < 1000 && !m_end; ++m_frame) frame();
        EXPECT_EQ(m_references, 0);
        frame(20);  // Nothing more comes.
        std::vector<int> frames = m_steps;
        frames.push_back(m_end);
        return frames;
    }

    int m_count = 0, m_frame = 0, m_end = 0, m_references = 0;
    std::vector<int> m_steps;
};

TEST_F(LoaderTest, ItLoadsOneStepAfterEachDrawnFrameAndLogosHaveTheirTime) {
    const std::vector<int> plain = load(0, 3);
    EXPECT_EQ(plain, std::vector<int>({plain[0], plain[0] + 1, plain[0] + 2, plain[0] + 3}));
    EXPECT_NEAR(plain[0], 11, 1);  // Ten idle frames.

    const struct {
        int flags;
        float seconds;
    } cases[] = {
        {LoaderMakerLogo, 0},  // It stays while the steps run.
        {LoaderMakerLogo | LoaderSplash, 3.5f},
        {LoaderPublisherLogo | LoaderMakerLogo | LoaderSplash, 5},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.flags);
        const std::vector<int> frames = load(c.flags, 1);
        EXPECT_NEAR(float(frames[0] - plain[0]), c.seconds * 60, 5);
        EXPECT_EQ(frames[1], frames[0] + 1);
    }
}

TEST_F(LoaderTest, WhatLockedTheInputGoesWithTheOldScene) {
    InputLocker::m_locked = true;
    load(0, 1);
    EXPECT_FALSE(InputLocker::m_locked);
}
