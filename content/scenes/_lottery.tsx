/*
 * Builds the pieces of a screen on which prizes are drawn, and joins them into a whole page.
 * Callers hand in the names of fields, which go into `var`, next to words that are shown as they
 * are. `LotteryPage` puts one `DrawGoal`, a list of records and two `Draw` blocks at fixed places,
 * with its own children between the background and the draws. `PrizeWindow` is a dialog of its own
 * and shares none of these pieces. Nothing here counts or keeps state.
 */
import { bars, frames, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, CostLine, Dialog, Frame, IconRoom, Mark, OnDark, RedDot, Strong, Text, TimeLeft } from "#kit";

/**
 * `cost`, `button`, `free.label` and `free.dot` are names of fields, while `label` and `free.text`
 * are words to show. The remaining props are spread last on the outer box, so a caller can place
 * it or override its size, but the parts inside keep their fixed positions.
 */
type DrawProps = Common & {
  /** The fields of its price and of its button, and what that says. */
  cost: string;
  /**
   * Has to differ between draws on one page, as `btn1` and `btn10` do in `LotteryPage`.
   */
  button: string;
  label: string;
  /**
   * Left out, it reaches `Btn` as undefined, as with the tenfold draw of `LotteryPage`.
   */
  color?: "green" | "orange";
  /** The fields of the words and of the dot that stand there while a draw is free. */
  free?: { label: string; dot: string; text?: string };
  /** Its page says nothing to a second tap while a draw is under way. */
  isSilent?: boolean;
};

/** A draw: what it costs, above its button. */
export const Draw = ({ cost, button, label, color, free, isSilent, ...props }: DrawProps) => (
  <box width={250} height={130} mouseThrough {...props}>
    <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={15} width={220} height={42} />
    <CostLine var={cost} x={34} y={3} color={colors.white} />
    {free && (
      <OnDark
        var={free.label}
        text={free.text ?? "免费"}
        x={30}
        width={190}
        height={42}
        align="center"
        valign="middle"
        color={colors.goodBright}
        visible={false}
      />
    )}
    <Btn var={button} goesInSteps={!isSilent} label={label} color={color} x={15} y={48} width={220} height={78} />
    {free && <RedDot var={free.dot} x={214} y={42} />}
  </box>
);

/**
 * `label` is the heading itself, while `progress`, `dot` and `words` name fields. Without `words`
 * the heading has no field, as in `LotteryPage`. The box of the prize is always `imgItem`, so two
 * goals in one scene would share that name.
 */
type GoalProps = Common & { label: string; progress: string; dot: string; words?: string };

/** The next prize for having drawn often. */
export const DrawGoal = ({ label, progress, dot, words, ...props }: GoalProps) => (
  <box width={300} height={106} mouseThrough {...props}>
    <box var="imgItem" width={106} height={106} mouse>
      <IconRoom x={0} y={0} />
      <RedDot var={dot} x={84} y={-6} zOrder={1} />
    </box>
    <OnDark var={words} text={label} x={120} y={18} color={colors.gold} font={fonts.title} fontSize={26} />
    <OnDark var={progress} x={120} y={58} sample={{ text: "12/20" }} />
  </box>
);

/**
 * The width of a prize in the window; its icon is scaled by 86 / 106, about 0.81, to fit. Six
 * prizes with gaps of 13 take 6 * 86 + 5 * 13 = 581, just the width of the bar, so a change here
 * has to go along with the widths of the box, groove, bar and list.
 */
const prize = 86;

/**
 * `cell` is appended to the path of the managers, so it holds only the rest of the class name.
 * Without `groove` no picture is made; with it, the picture comes before the bar and so lies
 * beneath it.
 */
type PrizeProps = {
  /** The class of a prize, within the managers' folder. */
  cell: string;
  /** The field of the groove below the bar, where its length changes. */
  groove?: string;
  /**
   * `heading` goes to `labCountTip` and `line` to `labTip`, in both cases as a `sample` and not as
   * `text`.
   */
  sample: { heading: string; line: string };
};

/** A window with all prizes for having drawn often, along a bar. */
export const PrizeWindow = ({ cell, groove, sample }: PrizeProps) => (
  <Dialog title="累计奖励" width={690} height={420} align="center">
    <hbox space={4} height={34}>
      <Strong var="labCountTip" sample={{ text: sample.heading }} />
      <Strong var="labCount" color="#bc3131" sample={{ text: "15" }} />
    </hbox>
    <Frame kind="tray" width={630} height={186}>
      <panel x={16} y={14} width={598} height={160} scroll="horizontal">
        <box var="boxRwd" width={581} height={160} mouseThrough>
          {groove && (
            <picture var={groove} skin={bars.orange.skin} sizeGrid={bars.orange.sizeGrid} y={96} width={581} />
          )}
          <bar {...bars.orange} var="proVal" x={0} y={96} width={581} value={0} sample={{ value: 0.4 }} />
          <list
            var="listRwd"
            x={0}
            y={0}
            width={581}
            height={156}
            spaceX={13}
            repeatY={1}
            scroll=""
            cell={
              <control is={`gamePlay.proxys.renderImpl.sysImple.Managers.${cell}`} width={prize} height={156} mouse>
                <IconRoom x={0} y={4} scale={prize / 106} />
                <Strong name="num" y={126} width={prize} align="center" sample={{ text: "20" }} />
                <RedDot name="tip" x={prize - 22} y={-2} />
              </control>
            }
            sample={{ array: [10, 20, 30, 50, 80, 100] }}
          />
        </box>
      </panel>
    </Frame>
    <Text var="labTip" width={620} align="center" sample={{ text: sample.line }} />
  </Dialog>
);

/**
 * A row of `listRec`. Three rows of 26 with gaps of 4 make 3 * 26 + 2 * 4 = 86, the height of that
 * list. The words have a `name` and no `var`, since the row is repeated.
 */
const record = (
  <box width={400} height={26}>
    <html
      name="html"
      width={400}
      fontSize={sizes.small}
      sample={{ html: "晚霞<span color='#c5c5c5'>获得了</span><span color='#9e6fc1'>流星葫芦*1</span>" }}
    />
  </box>
);

/** A lottery of its own: its place, what was won there lately, and what a draw costs. */
export const LotteryPage = ({ place, title, children }: { place: string; title: string; children?: Children }) => (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin={place} width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture skin={title} x={125} y={22} width={500} height={120} />
      <Mark kind="help" var="btnIntro" x={24} y={152} />
      <TimeLeft x={458} y={152} />
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={22} y={212} width={430} height={106}>
        <list var="listRec" x={14} y={10} width={400} height={86} spaceY={4} scroll="vertical" cell={record} />
      </picture>
      <Btn var="btnRecord" label="抽奖记录" size="small" color="blue" x={594} y={212} width={134} />
      <Btn var="btnGift" label="超值礼包" size="small" color="red" x={594} y={268} width={134}>
        <RedDot var="imgTipGift" x={112} y={-8} />
      </Btn>
      <DrawGoal label="累计抽奖" progress="labPro" dot="imgTipGoal" x={22} y={334} />
      <box var="boxEff" x={375} y={735} width={1} height={1} mouseEnabled={false} />
      {children}
    </box>
    <box y={1030} width={750} height={150} mouseThrough pin={{ bottom: 154 }}>
      <Draw
        x={110}
        cost="boxCost1"
        button="btn1"
        label="抽一次"
        color="green"
        free={{ label: "labFree", dot: "imgTipFree" }}
      />
      <Draw x={390} cost="boxCost10" button="btn10" label="抽十次" />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
