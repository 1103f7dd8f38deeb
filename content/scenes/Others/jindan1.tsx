/*
 * Puts the text of the rules and the grid of rates into one panel, so that both scroll together.
 * The grid begins 40 below the text's start, so a longer text needs the box moved down.
 */
import { Dialog, Html, IconRoom, Strong } from "#kit";

/**
 * Ends in a colon because the rates follow right below.
 */
const rules = "每次砸蛋可随机获得一件奖励，各奖励的概率如下：";

/**
 * Five cells make a row, 5 * 106 + 4 * 12 = 578. Three rows make the height, 3 * 132 + 2 * 12 =
 * 420.
 */
const rateCell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.IntroRateCell" width={106} height={132}>
    <IconRoom name="imgIcon" />
    <Strong name="labRate" y={112} width={106} fontSize={18} align="center" sample={{ text: "2.5%" }} />
  </control>
);

/** The rules of a draw, and how likely everything is. */
export default (
  <Dialog title="规则说明" width={680} height={800}>
    <panel var="pIntro" width={590} height={640} scroll="vertical">
      <Html var="htmlCotent" x={0} y={0} width={590} sample={{ html: rules }} />
      <box var="boxRate" x={0} y={40} width={590} height={420}>
        <list var="listRate" x={6} width={578} height={420} repeatX={5} spaceX={12} spaceY={12} cell={rateCell} />
      </box>
    </panel>
  </Dialog>
);
