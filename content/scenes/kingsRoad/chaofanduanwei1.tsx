/*
 * Shows a player's record, over all seasons or for one of them, with his strongest opponent below.
 * The box around boxSeason keeps its height, so the rest need not move when the choice of season
 * is hidden. labNoFoeTip stands where boxBestFoe has its power, so one replaces the other, while
 * the opponent's name is outside that box and has to be cleared on its own. The frame with the
 * three channels for sharing is hidden at first.
 */
import { heroSigns } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Heading, OnDark, Portrait, Small, Strong, Tabs } from "#kit";
import { SeasonBar } from "./_kingsRoad";

/**
 * Two tabs and their gap of 6 fill it, which gives their choice: (640 - 6) / 2 = 317.
 */
const width = 640;
/**
 * Two columns are 2 * 312 = 624, with 8 free at either side of the tray.
 */
const cell = { width: 312, height: 62 } as const;

/**
 * Field, words and sample of each fact, placed from left to right and then down. Index 5, labWinT,
 * goes to column 5 % 2 = 1 and row 2, thus x 8 + 312 = 320 and y 12 + 2 * 62 = 136. The tray is 5
 * rows high by hand: a tenth fact still fits, an eleventh needs a sixth row.
 */
const facts = [
  ["labLev", "当前段位", "校尉一阶"],
  ["labPoints", "当前积分", "645"],
  ["labTopLev", "最高段位", "校尉一阶"],
  ["labTopPoints", "最高积分", "680"],
  ["labRank", "排名", "26"],
  ["labWinT", "胜利场次", "32"],
  ["labWinRate", "胜率", "68%"],
  ["labComboWin", "最高连胜", "7"],
  ["labTopDmg", "单场最高伤害", "385万"],
] as const;

/** What a player has done on the kings' road. */
export default (
  <Dialog title="赛季战绩" width={720} height={836}>
    <Tabs var="tabRstType" width={width} height={58} gap={6} words={["总战绩", "赛季战绩"]} choice={317} />
    <box width={width} height={56} mouseThrough>
      <box var="boxSeason" width={width} height={56} mouseThrough>
        <SeasonBar x={140} y={0} />
      </box>
    </box>
    <Frame kind="tray" width={width} height={5 * cell.height + 24}>
      {facts.map(([name, text, sample], index) => (
        <box x={8 + (index % 2) * cell.width} y={12 + Math.floor(index / 2) * cell.height} {...cell}>
          <Small text={text} x={18} y={19} color={colors.text} />
          <Strong var={name} x={150} y={17} width={150} align="right" sample={{ text: sample }} />
        </box>
      ))}
    </Frame>
    <Heading title="最强对手" />
    <Frame kind="row" width={width} height={128}>
      <box var="boxBestFoe" width={width} height={128}>
        <Portrait icon="imgFoePort" frame="imgFoePortBorder" fields x={24} y={18} size={92} />
        <picture {...heroSigns.level} x={70} y={86} width={46} height={24} sizeGrid="0,12,0,12">
          <OnDark
            var="labFoeLev"
            width={46}
            height={24}
            align="center"
            valign="middle"
            fontSize={18}
            sample={{ text: "36" }}
          />
        </picture>
        <Small text="战力" x={140} y={74} />
        <Strong var="labFoeCP" x={190} y={71} width={200} color={colors.amber} sample={{ text: "158200" }} />
      </box>
      <Strong var="labFoeName" x={140} y={28} width={300} sample={{ text: "s2.慕容雪" }} />
      <Small var="labNoFoeTip" text="还没有交过手" x={140} y={74} visible={false} />
      <Btn var="btnShare" label="分 享" color="blue" size="small" x={width - 160} y={36} width={136} height={56} />
    </Frame>
    <box var="boxMVPCard" width={1} height={1} x={0} y={0} visible={false} />
    <Frame kind="tip" var="boxShare" x={484} y={430} width={196} height={218} visible={false}>
      {["跨服频道", "世界频道", "家族频道"].map((label, index) => (
        <Btn
          var={`btnShare${index + 1}`}
          label={label}
          color="blue"
          size="small"
          labelSize={sizes.buttonSmall}
          x={16}
          y={18 + 64 * index}
          width={164}
          height={54}
        />
      ))}
    </Frame>
  </Dialog>
);
