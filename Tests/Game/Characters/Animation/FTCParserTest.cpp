/*
 * Feeds small sheet and animation files to the parser, in binary and in XML, and checks the
 * figures that come out. The sheets create the parts with their pictures and depths, and the
 * animations then give those parts their frames, so a complete figure needs both. The files are
 * written into the test's own directory just before they are read. Damaged or absent files must
 * make the parser return false.
 */
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCParser.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Tests/Game/Characters/Animation/FigureFiles.h"

using namespace game;

class FTCParserTest : public FigureFiles {
protected:
    // A figure with one part, whose first frame of "walk" is what the test looks at.
    std::string Sheets() {
        // One sheet with one part; the last number is the depth of the part.
        return BinaryFile()
            .Int(0)
            .Int(1)
            .Text("Walk_30")
            .Int(1)
            .Text("arm")
            .Int(0)
            .Int(0)
            .Int(0)
            .Int(7)
            .GetData();
    }
    std::string Animations() {
        // After the name come the frame count, the markers and the parts. The count of 99 is wrong
        // on purpose, as the part has only two frames.
        return BinaryFile()
            .Int(0)
            .Int(1)
            .Text("Walk_30")
            .Int(99)
            .Int(1)
            .Text("step")
            .Int(2)
            .Int(1)
            .Frames("arm", {{3, 10, 1, 2, 45, 0.5f}, {4, 10, 1, 2, 45, 2}})
            .GetData();
    }
    // The same content as the binary form, plus an element of another name that the parser has to
    // pass over.
    static constexpr const char* SheetsXml =
        "<Textures><Sheet/><TextureSheet name='Walk_30'><Texture name='arm' "
        "zIndex='7'/></TextureSheet></Textures>";
    static constexpr const char* AnimationsXml =
        "<Animations><Animation name='Walk_30' frameCount='99'><Marker frame='2' name='step'/>"
        "<Part name='arm'><Frame x='3' y='10' sX='1' sY='2' rot='45' a='0.5'/>"
        "<Frame x='4' y='10' sX='1' sY='2' rot='45' a='2'/></Part></Animation></Animations>";
};

TEST_F(FTCParserTest, BothFormsGiveTheSameFigure) {
    AddPictures({"arm.png"});
    Write("walker_sheets.bin", Sheets());
    Write("walker_animations.bin", Animations());
    Write("walker_sheets.xml", SheetsXml);
    Write("walker_animations.xml", AnimationsXml);
    auto settings = std::make_shared<FTCSettings>();
    settings->scale = 2;

    // Both passes share one settings object, so parsing must not alter it.
    for (bool xml : {false, true}) {
        SCOPED_TRACE(xml ? "xml" : "binary");
        FTCCharacter* figure = FTCCharacter::create();
        ASSERT_TRUE(xml ? figure->CreateXml("walker", settings) : figure->CreateBin("walker", settings));
        // Names lose their frame rate and become lower case; the parts decide how many frames there are.
        EXPECT_EQ(figure->GetDurationForAnimation("walk"), 2);
        EXPECT_FLOAT_EQ(figure->GetFrameTimeByAnimation("walk"), 1 / 30.0f);
        figure->PlayFrame(0, "walk");
        const FTCSprite* arm = figure->GetChildByName("arm");
        ASSERT_TRUE(arm);
        // Positions are multiplied by the settings' scale of 2 and y is turned over, as it grows
        // downwards in the file: (3, 10) becomes (6, -20). The part's own scale is not multiplied.
        EXPECT_EQ(arm->getPosition(), engine::Vec2(6, -20));
        EXPECT_EQ(arm->getRotation(), 45);
        EXPECT_EQ(arm->getScaleY(), 2);
        // 0.5 * 255 is 127.5, and the fraction is cut off.
        EXPECT_EQ(arm->getOpacity(), 127);
        EXPECT_EQ(arm->getLocalZOrder(), 7);
        // The anchor is the upper left corner of the picture.
        EXPECT_EQ(arm->getAnchorPoint(), engine::Vec2(0, 1));
    }
}

TEST_F(FTCParserTest, OnlyANumberAtTheEndOfANameIsItsFrameRate) {
    const struct {
        const char* written;
        const char* name;
        float frameTime;
    } cases[] = {
        {"Run_24", "run", 1 / 24.0f},  {"Attack_Left", "attack_left", 1 / 60.0f},
        {"walk_", "walk_", 1 / 60.0f}, {"Jump_0", "jump", 1 / 60.0f},
        {"idle", "idle", 1 / 60.0f},
    };
    BinaryFile file;
    file.Int(0).Int(std::size(cases));
    // Each record has one frame, no markers and no parts, so its rate can come only from its name.
    for (const auto& c : cases) file.Text(c.written).Int(1).Int(0).Int(0);
    Write("names_animations.bin", file.GetData());
    FTCCharacter* figure = FTCCharacter::create();
    ASSERT_TRUE(FTCParser::ParseAnimationBIN("names", *figure, nullptr));
    for (const auto& c : cases) {
        SCOPED_TRACE(c.written);
        ASSERT_TRUE(figure->HasAnimation(c.name));
        EXPECT_FLOAT_EQ(figure->GetFrameTimeByAnimation(c.name), c.frameTime);
    }
}

TEST_F(FTCParserTest, APartTakesTheOutfitsPictureWhereThereIsOne) {
    AddPictures({"arm.png", "leg.png", "Gold/arm.png"});
    Write("walker_sheets.bin", BinaryFile()
                                   .Int(0)
                                   .Int(1)
                                   .Text("walk")
                                   .Int(3)
                                   .Text("arm")
                                   .Int(0)
                                   .Int(0)
                                   .Int(0)
                                   .Int(1)
                                   .Text("leg")
                                   .Int(0)
                                   .Int(0)
                                   .Int(0)
                                   .Int(2)
                                   .Text("tail")
                                   .Int(0)
                                   .Int(0)
                                   .Int(0)
                                   .Int(3)
                                   .GetData());
    FTCCharacter* figure = FTCCharacter::create();
    // The name given to the settings is the folder that is tried first for each picture.
    ASSERT_TRUE(FTCParser::ParseSheetBIN("walker", *figure, std::make_shared<FTCSettings>("Gold")));
    EXPECT_EQ(figure->GetChildByName("arm")->GetFrameName(), "Gold/arm.png");
    EXPECT_EQ(figure->GetChildByName("leg")->GetFrameName(), "leg.png");
    // A part without a picture in either place is left out, and the parsing still succeeds.
    EXPECT_EQ(figure->GetChildByName("tail"), nullptr);
}

TEST_F(FTCParserTest, ADamagedFileGivesNoFigure) {
    AddPictures({"arm.png"});
    const std::string sheets = Sheets(), animations = Animations();
    // Cut off anywhere.
    for (size_t length = 0; length < animations.size(); ++length) {
        // While the length is within the sheets, both files are cut. After that the sheets are
        // whole, so the failure must come from the animations alone.
        Write("walker_sheets.bin", length < sheets.size() ? sheets.substr(0, length) : sheets);
        Write("walker_animations.bin", animations.substr(0, length));
        EXPECT_FALSE(FTCCharacter::create()->CreateBin("walker", nullptr)) << length;
    }
    // A text with a negative length, and one that is too long.
    for (int32_t length : {0xFFFF, 1025}) {
        Write("walker_sheets.bin",
              BinaryFile().Int(0).Int(1).Int(length).Text(std::string(2000, 'x')).GetData());
        EXPECT_FALSE(FTCParser::ParseSheetBIN("walker", *FTCCharacter::create(), nullptr));
    }
    // Well-formed text without a root element fails just as a missing file does.
    Write("walker_sheets.xml", "<!-- nothing -->");
    EXPECT_FALSE(FTCParser::ParseSheetXML("walker", *FTCCharacter::create(), nullptr));
    EXPECT_FALSE(FTCParser::ParseSheetXML("missing", *FTCCharacter::create(), nullptr));
}
