/*
 * Lays out the dialog that picks a team for an order. The conditions, time and stamina stand at
 * the top, the chosen team below them, and the heroes to choose from in a scrolling list that the
 * camp tabs sit above. Each of the three lists gets its own cell template, and the two hero cells
 * differ in the class they name and in what is drawn over or under the hero.
 */
import { cells, frames, harbour, heroSigns, money, titles } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, CampTabs, ChosenMark, Dialog, Frame, HeroCell, heroCell, OnDark, Strong, Text } from "#kit";

/**
 * Common front of the class names given to the two hero cells, so that OrderTeamBox and
 * OrderSenderBox are looked up in the same place. These are plain strings: the type checker won't
 * notice when a class moves.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.order";

/**
 * One condition of the order, with the star number drawn over the emblem because it comes later.
 * The emblem is 64 wide with 5 on either side, which makes 74, and with no gap the list's width of
 * 370 holds five of them.
 */
const Condition = () => (
  <box width={74} height={74}>
    <picture name="icon" width={64} height={64} x={5} y={5} sample={{ skin: heroSigns.emblems[0].skin }} />
    <OnDark name="star" x={5} y={22} width={64} align="center" fontSize={26} sample={{ text: "5" }} />
  </box>
);

/** A place for somebody who goes. */
const Slot = () => (
  <box {...heroCell}>
    <picture {...cells.add} x={10} y={10} alpha={0.7} />
    <HeroCell name="hero" is={`${screens}.OrderTeamBox`} signs={null} />
  </box>
);

/** A hero who could go, or is away already. */
const Hero = () => (
  <HeroCell is={`${screens}.OrderSenderBox`} signs={null}>
    <picture
      name="imgMask"
      {...frames.shade}
      x={6}
      y={5}
      width={115}
      height={116}
      alpha={0.7}
      visible={false}
      mouseEnabled={false}
    />
    <ChosenMark name="select" mouseEnabled={false} />
    <picture name="onWay" {...titles.purse} x={14} y={46} width={99} height={32} visible={false} mouseEnabled={false}>
      <OnDark text="派送中" width={99} height={32} align="center" valign="middle" fontSize={20} />
    </picture>
  </HeroCell>
);

/** Who goes on an order. */
export default (
  <Dialog title="派遣英雄" width={720} height={1140}>
    <row x={40} y={104} width={640} height={104} gap={14}>
      <picture var="imgIcon" {...harbour.chests[2]} />
      <list var="listCondi" width={370} height={74} spaceX={0} scroll="" cell={<Condition />} />
      <column gap={8} align="start">
        <Strong var="labTime" width={120} sample={{ text: "04:00:00" }} />
        <row gap={6}>
          <picture {...money.stamina} width={32} height={32} />
          <Text var="labEnergy" width={110} sample={{ text: "120/80" }} />
        </row>
      </column>
    </row>
    <Frame kind="tray" x={30} y={220} width={660} height={160} />
    <list var="listTeam" y={232} width={646} height={136} spaceX={2} scroll="" cell={<Slot />} pin={{ centerX: 0 }} />
    <CampTabs var="tabType" x={56} y={396} />
    <Frame kind="tray" x={30} y={480} width={660} height={500} />
    <list
      var="listPals"
      nothing="没有这个阵营的英雄"
      x={46}
      y={496}
      width={636}
      height={468}
      spaceX={0}
      spaceY={10}
      scroll="vertical"
      cell={<Hero />}
    />
    <Btn var="btnSendAuto" label="一键上阵" color="green" x={120} y={1000} />
    <Btn var="btnSend" label="派 遣" x={410} y={1000} />
    <Text text="至少一人达到星级，每个阵营都要有人" x={30} y={1074} width={660} align="center" color={colors.faint} />
  </Dialog>
);
