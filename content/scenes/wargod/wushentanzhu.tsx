/*
 * Sets out the main page of the battlefield: group tabs and season time above, and below them a
 * panel with the stage tabs, the stage's description and its times, followed by five buttons. The
 * lower block is pinned 112 from the bottom and the back button 18, so on a taller screen they
 * move down together while the heading stays at the top. The three group tabs fill their row
 * exactly: 3 * 196 + 2 * 6 = 600.
 */
import { pages } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Choice, Frame, Html, Mark, OnDark, Ribbon, Tabs } from "#kit";
import { Word } from "./_matches";

/**
 * The order gives the tabs their names, item0 to item4, so a stage moved here also gets another
 * index. Five tabs of 127 with gaps of 8 take 667 of the row's 670; a sixth would need narrower
 * ones.
 */
const stages = ["选拔赛", "小组赛", "淘汰赛", "总决赛", "至尊赛"];

/** The battlefield of the war gods, and all that belongs to it. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={pages.warGods.skin} width={750} height={1334} mouse />
    <Ribbon title="武神战场" x={165} y={16} />
    <Mark kind="help" var="btnIntro" x={690} y={34} />
    <Tabs
      var="tabWb"
      x={75}
      y={112}
      width={600}
      height={58}
      gap={6}
      words={["精锐组", "英武组", "神威组"]}
      choice={196}
    />
    <OnDark var="labSeasonTime" y={182} width={750} align="center" sample={{ text: "赛季时间:1月12日0点-2月9日0点" }} />
    <Word var="imgGroup" word="tx_jrz" y={226} width={148} height={74} pin={{ centerX: 0 }} />

    <box x={16} y={702} width={718} height={520} mouseThrough pin={{ bottom: 112 }}>
      <Frame kind="shade" width={718} height={352}>
        <Tabs var="tabPeriod" kind="pill" x={24} y={16} width={670} height={48} gap={8}>
          {stages.map((label, index) => (
            <Choice name={`item${index}`} label={label} width={127} labelSize={24} />
          ))}
        </Tabs>
        <box var="boxStage" y={78} width={276} height={60} pin={{ centerX: 0 }}>
          <Word var="imgPeriod" word="tx_tts" width={120} height={60} pin={{ left: 40 }} />
          <Word var="imgRound" word="tx_d1" x={170} y={15} width={72} height={36} />
        </box>
        <Html
          var="htmlDesc"
          x={40}
          y={150}
          width={638}
          height={72}
          align="center"
          color={colors.white}
          sample={{ html: "天榜、地榜各分四组，每组八人，败者淘汰。<br/>每组决出一人晋级总决赛。" }}
        />
        <OnDark
          var="labTime"
          y={236}
          width={718}
          align="center"
          fontSize={34}
          color={colors.gold}
          sample={{ text: "进行中" }}
        />
        <OnDark var="labTime2" y={292} width={718} align="center" sample={{ text: "本轮比赛倒计时08:25:16" }} />
      </Frame>
      <Btn var="btnDazen" label="我的对阵" color="green" x={96} y={372} width={250} height={76} />
      <Btn var="btnTop" label="赛程竞猜" x={372} y={372} width={250} height={76} />
      <Btn var="btnFmt" label="参赛阵容" color="blue" size="small" x={16} y={462} width={218} height={56} />
      <Btn var="btnRecord" label="我的战报" color="blue" size="small" x={250} y={462} width={218} height={56} />
      <Btn var="btnRank" label="名次奖励" color="blue" size="small" x={484} y={462} width={218} height={56} />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
