/*
 * Lays out the lower half of a hero's screen: a dark plate with four places for gear, a line with
 * the combat power, a two-column list of attributes and three buttons. The slot number from 0 to 3
 * drives a place entirely. It sets the position, picks the kind of the WearSlot and ends the var
 * names, so slot 2 stands at x 358 and owns boxEquip2, boxGem2 and labLev2. Code that fills the
 * places must count them the same way.
 */
import { heroes, heroSigns } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, HeroSheet, OnDark, RedDot, Sign, SlotExpired, Strong, Text, WearSlot } from "#kit";
import { NightPlate } from "../_fates";

/** A piece of gear, and the gem that it holds. */
const Socket = ({ slot }: { slot: number }) => (
  <box x={22 + slot * 168} y={14} width={150} height={218}>
    <WearSlot var={`boxEquip${slot}`} is="card.runtime.CardEquipGrid" kind={slot} x={22} y={0}>
      <SlotExpired />
    </WearSlot>
    <box var={`boxGem${slot}`} x={33} y={112} width={84} height={100} mouse>
      <picture var={`imgQua${slot}`} {...heroes.settings[5]} />
      <picture var={`imgBg${slot}`} {...heroSigns.level} x={14} y={70} visible={false} />
      <OnDark var={`labLev${slot}`} x={14} y={70} width={56} height={28} align="center" valign="middle" fontSize={18} />
      <RedDot var={`imgTip${slot}`} x={62} y={-4} />
    </box>
  </box>
);

/**
 * Two of these cells and the gap take 2 * 230 + 30 = 490 of the list's 500, and two rows take 72
 * of its 74. A wider or higher cell needs a larger list.
 */
const attribute = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.card.AttrCellL" width={230} height={32}>
    <Text name="labName" sample={{ text: "攻击" }} />
    <Strong name="labAttr" x={100} sample={{ text: "460" }} />
  </control>
);

/** The gems in a hero's equipment, on the sheet below him. */
export default (
  <scene width={750} height={450} mouseThrough>
    <HeroSheet />
    <NightPlate x={26} y={20} width={698} height={240}>
      {[0, 1, 2, 3].map(slot => (
        <Socket slot={slot} />
      ))}
    </NightPlate>
    <row x={40} y={276} gap={6}>
      <Sign kind="fight" width={34} height={34} />
      <Strong var="labCP" fontSize={30} color={colors.amber} sample={{ text: "1520" }} />
    </row>
    <list var="listAttrs" x={200} y={274} width={500} height={74} repeatX={2} spaceX={30} spaceY={8} cell={attribute} />
    <Btn var="btnAttr" label="总属性" color="blue" x={48} y={366} />
    <Btn var="btnIns" label="宝石秘境" x={280} y={366} />
    <Btn var="btnShop" label="商 店" color="green" x={512} y={366} />
  </scene>
);
