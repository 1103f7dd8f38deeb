/*
 * Lays out three skill slots on the lower sheet of a hero, with buttons for a preview and the
 * shop. Each slot holds the picture, the plus sign, the lock and the texts on top of each other,
 * for its runtime class to switch between by name.
 */
import { fonts } from "#builder/art/palette";
import { Btn, Frame, Heading, HeroSheet, Mark, RedDot, Sign, Strong, Text } from "#kit";
import { SkillPicture } from "./_skills";

/**
 * Slots start at x 50, 272 and 494, and the last ends at 700, which leaves 50 on both sides.
 */
const slot = { width: 206, height: 236 } as const;
/**
 * Each name makes one slot, and its index goes into the vars box0 and imgTip0 onward. A fourth
 * would start at 716 and run off the scene.
 */
const names = ["绝学一", "绝学二", "绝学三"];

/** The skills that a hero learns, on the sheet below him. */
export default (
  <scene width={750} height={450} mouseThrough>
    <HeroSheet />
    <Heading title="江湖绝学" x={215} y={28} />
    <Mark kind="help" var="btnIntro" x={656} y={26} />
    {names.map((name, index) => (
      <control
        is="gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime.CardSkillBox"
        var={`box${index}`}
        x={50 + index * (slot.width + 16)}
        y={84}
        {...slot}
        mouse
      >
        <Frame kind="row" {...slot} />
        <Text text={name} y={16} width={slot.width} align="center" font={fonts.title} />
        <SkillPicture name="ctn" size={122} x={42} y={54} />
        <Sign kind="plus" name="add" x={77} y={90} width={52} height={52} />
        <Sign kind="lock" name="imgLock" x={77} y={86} width={52} height={59} visible={false} />
        <Strong name="name" y={188} width={slot.width} align="center" sample={{ text: "燕子三抄水" }} />
        <Text name="labTip" y={188} width={slot.width} align="center" />
        <RedDot var={`imgTip${index}`} x={slot.width - 24} y={-4} />
      </control>
    ))}
    <Btn var="btnPreview" label="神石技能" color="blue" x={170} y={344} />
    <Btn var="btnShop" label="道具商店" color="green" x={390} y={344} />
  </scene>
);
