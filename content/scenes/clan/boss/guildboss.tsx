/*
 * Arranges the boss screen around an empty one-pixel box, boxModel, near the centre, with a strip
 * of chapters above it, the damage ranking at its left and the buff at its right. Health, rewards
 * and the challenge buttons sit in one box pinned 16 from the bottom, as 752 + 566 = 1318 of 1334,
 * so on another screen height they move together while the strip and side panels keep their y. The
 * health text has the bar's own x, y and width and comes after it, so that it is drawn on top.
 * Both kinds of reward use one component and differ in title, list name and x.
 */
import { frames } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, Html, ItemCell, Mark, OnDark, Progress, RedDot, Ribbon, Strong, Text } from "#kit";
import { DamagePlace } from "../_damage";
import { Backdrop } from "../_places";

/**
 * Cell of listBoss. The strip is 702 wide with gaps of 10, so five boxes (5 * 132 + 4 * 10 = 700)
 * fit and further chapters are reached by scrolling sideways. The lock comes after the panel and
 * so covers it, centred on it: 44 + 44 / 2 = 66, half of the box's 132. The chapter's name starts
 * at 110, below the panel's end at 104. As the cell is repeated, its parts carry a name rather
 * than the var used for the single elements of the scene. The height of 144 must stay within the
 * list's 146, which has just one row.
 */
const chapter = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.clan.boss.ClanBossBox" width={132} height={144} mouse>
    <picture name="ctn" {...frames.panel} x={14} y={0} width={104} height={104} />
    <picture name="lock" skin="ui/baseUI/img_lock.png" x={44} y={28} width={44} height={50} />
    <OnDark name="name" y={110} width={132} align="center" fontSize={17} sample={{ text: "第一章 石熊寨" }} />
  </control>
);

/** What an attempt or the last blow brings. */
const Rewards = ({ title, list, x }: { title: string; list: string; x: number }) => (
  <Frame kind="panel" x={x} y={0} width={350} height={190}>
    <Strong text={title} y={8} width={350} align="center" fontSize={sizes.small} />
    <list var={list} x={10} y={38} width={330} height={148} repeatX={3} repeatY={1} spaceX={6} cell={<ItemCell />} />
  </Frame>
);

/** The guild's boss: how it stands with him, who has wounded him most, and what he leaves. */
export default (
  <scene width={750} height={1334}>
    <Backdrop skin="ui/guild/bg_shouling.jpg" color="ui/guild/di_dongku.png" />
    <Ribbon title="家族首领" x={165} y={16} />
    <Mark kind="help" var="btnTip" x={690} y={34} />
    <list
      var="listBoss"
      x={24}
      y={112}
      width={702}
      height={146}
      repeatY={1}
      spaceX={10}
      scroll="horizontal"
      selectEnable
      cell={chapter}
    />

    <box var="boxModel" x={375} y={690} width={1} height={1} pin={{ centerY: 24 }} />
    <Frame kind="shade" x={16} y={278} width={240} height={230}>
      <OnDark text="伤害排行" x={14} y={10} fontSize={sizes.small} color={colors.gold} />
      <list var="listDmg" x={12} y={40} width={220} height={150} repeatX={1} cell={<DamagePlace />} />
      <OnDark var="labDetail" text="查看全部" x={14} y={198} width={110} height={26} fontSize={18} underline mouse />
      <Mark kind="search" var="btnDetail" x={188} y={4} width={40} height={40} />
    </Frame>
    <Frame var="boxBuff" kind="panel" x={494} y={278} width={240} height={230}>
      <icon var="imgBuff" x={86} y={14} width={68} height={68} sample={{ resID: "buff_flame_0_65001.png" }} />
      <Html
        var="htmlBuff"
        x={14}
        y={88}
        width={212}
        align="center"
        fontSize={19}
        sample={{ html: "挑战家族首领时攻击提高10%" }}
      />
      <Text var="labTime" y={140} width={240} align="center" fontSize={18} sample={{ text: "(00:42:10后失效)" }} />
      <button var="btnBuff" skin="ui/guild/sbtn_jh.png" stateNum={1} x={85} y={160} width={70} height={70} />
    </Frame>

    <box x={0} y={752} width={750} height={566} pin={{ bottom: 16 }}>
      <OnDark
        var="labChapter"
        y={0}
        width={750}
        align="center"
        fontSize={sizes.small}
        color={colors.gold}
        sample={{ text: "第一章 石熊寨" }}
      />
      <OnDark
        var="labName"
        y={26}
        width={750}
        align="center"
        font={fonts.title}
        fontSize={36}
        sample={{ text: "守寨石熊" }}
      />
      <Progress var="barHP" color="red" x={125} y={76} width={500} />
      <OnDark
        var="labHP"
        x={125}
        y={76}
        width={500}
        height={26}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "64%" }}
      />
      <box x={20} y={116} width={710} height={190}>
        <Rewards title="挑战奖励" list="listChlg" x={0} />
        <Rewards title="击杀奖励" list="listKill" x={360} />
      </box>
      <Btn var="btnRwd" label="排名奖励" color="blue" size="small" x={596} y={320} width={134} />
      <Frame kind="shade" x={110} y={322} width={470} height={48}>
        <row x={0} y={0} width={470} height={48} gap={8} justify="center">
          <OnDark text="剩余挑战次数" fontSize={sizes.small} />
          <OnDark var="labChlgTime" width={34} align="center" color={colors.gold} sample={{ text: "2" }} />
          <Mark kind="plus" var="btnAdd" width={38} height={38} />
          <OnDark text="（可购买" fontSize={sizes.small} />
          <OnDark var="labBuyTime" width={44} fontSize={sizes.small} sample={{ text: "5）" }} />
        </row>
      </Frame>
      <Btn var="btnAuto" label="扫 荡" color="green" x={150} y={404} />
      <Btn var="btnChlg" label="挑 战" color="red" x={425} y={404}>
        <RedDot var="imgTip" x={168} y={-6} />
      </Btn>
      <Mark kind="back" var="btnClose" x={16} y={488} />
    </box>
  </scene>
);
