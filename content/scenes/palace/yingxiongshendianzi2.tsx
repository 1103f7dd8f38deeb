/*
 * Lays out the page for giving up heroes: counts at the top, a scrolling list of heroes in the
 * middle, and the actions under it. The frames, the list and the actions are pinned to the bottom
 * by the distance they have in a 1334-high page, so a change of y or height needs the same change
 * in the pin. The list, for example, ends at 288 + 506 = 794, which leaves 540. The camp tabs
 * start at -1, with no camp chosen.
 */
import { colors } from "#builder/art/palette";
import { Btn, CampTabs, ChosenMark, Frame, HeroCell, Mark, OnDark, ShrinePage, Sign, Strong, Text } from "#kit";

/**
 * Template for the heroes in listCard. The lock and the chosen mark are children of the card, so
 * they are drawn over it, and they are found by the names lock and selected. The lock starts
 * hidden and has to be shown for each hero who needs it.
 */
const cell = (
  <HeroCell is="gamePlay.proxys.renderImpl.sysImple.Managers.palace.runtime.CardbackGrid">
    <Sign kind="lock" name="lock" x={6} y={40} width={26} height={30} visible={false} />
    <ChosenMark name="selected" />
  </HeroCell>
);

/** The sacrifice: heroes to choose from, and what is to be done with those who are chosen. */
export default (
  <ShrinePage>
    <row x={24} y={206} height={44} gap={8}>
      <OnDark text="英雄" />
      <OnDark var="labCount" width={64} fontSize={26} color={colors.gold} sample={{ text: "168" }} />
      <OnDark text="三星及以下" />
      <OnDark var="labStarNum" width={64} fontSize={26} color={colors.gold} sample={{ text: "120" }} />
    </row>
    <row x={500} y={202} width={234} height={52} gap={14} justify="end">
      <Btn var="btnShop" label="徽章商店" size="small" color="blue" width={140} />
      <Mark kind="help" var="btnTip" />
    </row>
    <Frame kind="dialog" x={4} y={258} width={742} height={742} pin={{ top: 258, bottom: 334 }} />
    <Frame kind="tray" x={24} y={276} width={702} height={530} pin={{ top: 276, bottom: 528 }} />
    <list
      var="listCard"
      nothing="这里没有英雄"
      x={39}
      y={288}
      width={674}
      height={506}
      spaceX={9}
      spaceY={12}
      scroll="vertical"
      pin={{ top: 288, bottom: 540 }}
      cell={cell}
    />
    <box x={30} y={812} width={690} height={170} mouseThrough pin={{ bottom: 352 }}>
      <hbox var="boxNum" x={14} y={8} height={50} gap={8} align="center">
        <Text text="已放入" />
        <Strong var="labNum" fontSize={28} sample={{ text: "12/15" }} />
      </hbox>
      <Btn var="btnUndo" label="清 空" size="small" color="grey" x={232} y={6} />
      <Btn var="btnDetail" label="返还预览" size="small" color="blue" width={140} x={540} y={6} />
      <Btn var="btnAuto" label="一键放入" color="green" x={14} y={84} />
      <Btn var="btnAll" label="全部献祭" color="blue" x={250} y={84} />
      <Btn var="btnDone" label="献 祭" x={486} y={84} />
    </box>
    <CampTabs var="tabBelong" selectedIndex={-1} y={1012} pin={{ centerX: 0, bottom: 250 }} />
  </ShrinePage>
);
