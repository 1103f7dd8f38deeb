/*
 * Builds a dialog with a scrolling grid of heroes to choose from, the name of the present bond,
 * and two trays that list what the choice gives by stars and by combat power. The two trays come
 * from one component that differs in title and list name. The one for combat power also gets a
 * name for the sign that there is more below. Together they fill the dialog's row: 2 * 277 + 16 =
 * 570.
 */
import { Btn, ChosenMark, Dialog, Frame, HeroCell, heroCell, Mark, Sign, Strong, Text } from "#kit";

const fukusho = "gamePlay.proxys.renderImpl.sysImple.Managers.card.CardFukusho";

/**
 * The lock and the mark of choice come after the card's own parts as its children. The grid's
 * width is worked out from heroCell, four cells and three gaps of 10, with 16 left free on both
 * sides in the tray, so it follows if the cell's size changes.
 */
const candidate = (
  <HeroCell is={`${fukusho}.CardFukushoGridCell`} mouse>
    <Sign kind="lock" name="imgLocked" x={6} y={44} width={26} height={30} visible={false} />
    <ChosenMark name="imgSelect" />
  </HeroCell>
);

/**
 * As wide as the list in Gains, 236. Three rows take 3 * 28 + 2 * 6 = 96 of its 110, and further
 * ones are reached by scrolling.
 */
const attribute = (
  <control is={`${fukusho}.CardFukushoAttr`} width={236} height={28}>
    <Text name="labAttr" fontSize={22} sample={{ text: "攻击:480" }} />
  </control>
);

/** What somebody would give, for one of two reasons. */
const Gains = ({ title, list, more }: { title: string; list: string; more?: string }) => (
  <Frame kind="tray" width={277} height={168}>
    <box width={277} height={168} mouseThrough>
      <Strong text={title} y={12} width={277} align="center" />
      <list
        var={list}
        x={22}
        y={48}
        width={236}
        height={110}
        repeatX={1}
        spaceY={6}
        scroll="vertical"
        cell={attribute}
      />
      {more && <Sign kind="more" var={more} x={116} y={140} visible={false} />}
    </box>
  </Frame>
);

/** Chooses who shall serve a hero. */
export default (
  <Dialog title="选择羁绊英雄" height={850}>
    <Frame kind="tray" width={4 * (heroCell.width + 10) + 22} height={330}>
      <list
        var="listCard"
        x={16}
        y={16}
        width={4 * (heroCell.width + 10) - 10}
        height={300}
        repeatX={4}
        spaceX={10}
        spaceY={12}
        scroll="vertical"
        cell={candidate}
      />
      <Sign kind="more" var="imgTipMore" y={302} pin={{ centerX: 0 }} visible={false} />
    </Frame>
    <box width={570} height={40}>
      <Strong var="_sisName" x={10} y={6} text="当前羁绊：无" />
      <Text var="HeroLabel" x={270} y={6} width={240} align="right" />
      <Mark kind="help" var="imgtips" x={522} y={-2} />
    </box>
    <row gap={16}>
      <Gains title="星级加成" list="listAttr" />
      <Gains title="战力加成" list="CpAttrList" more="imgCpMore" />
    </row>
    <row gap={40}>
      <Btn var="btnRemove" label="卸 下" color="blue" />
      <Btn var="btnsave" label="确 定" />
    </row>
  </Dialog>
);
