/*
 * Builds the server's rankings, where two rows of tabs share one spot and two lists share another.
 * The first of each pair is visible at the start and the second is hidden. Podium, tray and own
 * place belong to no box and serve both lists.
 */
import { Btn, HeroRankPlace, OnDark, OwnPlace, Page, Podium, RankPlace, RedDot } from "#kit";
import { list, own, RankTabs, Tray, whole } from "./_ranking";

/**
 * The position gives the tab its name, from item0 to item4, so a new order changes what an index
 * means. Entries without a dot get no red dot.
 */
const progress = [
  { label: "战力", dot: "imgTipCP" },
  { label: "冒险", dot: "imgTipStage" },
  { label: "等级", dot: "imgTipLevel" },
  { label: "试炼塔" },
  { label: "竞技场" },
];
/**
 * Six tabs with five gaps of 6 are (690 - 30) / 6 = 110 wide each.
 */
const heroes = [
  { label: "水系", dot: "imgTipWater" },
  { label: "火系", dot: "imgTipFire" },
  { label: "风系", dot: "imgTipWind" },
  { label: "雷系", dot: "imgTipThunder" },
  { label: "阴系", dot: "imgTipYin" },
  { label: "阳系", dot: "imgTipYang" },
];

/** The rankings of this server: the first three as figures, all places, and the player's own. */
export default (
  <Page title="排行榜" background="honours">
    <RankTabs var="tabRank1" tabs={progress} />
    <RankTabs var="tabRank2" tabs={heroes} visible={false} />
    <Podium x={55} y={172} />
    <OnDark text="排名与玩家" x={52} y={562} />
    <Tray />
    <box var="boxThree" {...whole}>
      <picture var="imgDesc" x={590} y={556} sample={{ skin: "ui/baseUI/img_phzhanli.png" }} />
      <list var="listRank" {...list} cell={<RankPlace width={list.width} />} />
    </box>
    <box var="boxFive" {...whole} visible={false}>
      <OnDark text="单英雄战力" x={500} y={562} width={198} align="right" />
      <list var="listRank5" {...list} cell={<HeroRankPlace width={list.width} />} />
    </box>
    <OwnPlace {...own} />
    <Btn var="btnReward" label="排行奖励" x={530} y={1244} pin={{ bottom: 22 }}>
      <RedDot var="imgTipRwd" x={168} y={-6} />
    </Btn>
  </Page>
);
