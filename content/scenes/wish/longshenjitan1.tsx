import { frames, titles } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Mark, OnDark, RedDot } from "#kit";
import { AltarThings } from "./_altar";

/** What to do next, over the buttons. */
const Hint = ({ text, ...props }: Common & { var: string; text: string }) => (
  <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={125} y={76} width={500} height={46} {...props}>
    <OnDark text={text} width={500} height={46} align="center" valign="middle" color={colors.gold} />
  </picture>
);

/** The lamps of the elements around the basin: where each hangs, and its picture. */
const lamps = [
  { x: 22, y: 64, picture: "shui", label: "水" },
  { x: 160, y: 16, picture: "huo", label: "火" },
  { x: 305, y: 0, picture: "feng", label: "风" },
  { x: 450, y: 16, picture: "lei", label: "雷" },
  { x: 588, y: 64, picture: "yinyang", label: "阴阳" },
];

/** So many wishes: what they take, above their button. */
const Wish = ({
  button,
  cost,
  have,
  label,
  ...props
}: Common & Record<"button" | "cost" | "have" | "label", string>) => (
  <box width={302} height={150} mouseThrough {...props}>
    <control
      is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemNumCell"
      var={cost}
      x={61}
      width={180}
      height={44}
      mouse
    >
      <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} width={180} height={44} />
      <icon name="icon" x={8} y={2} width={40} height={40} sample={{ resID: "207013.png" }} />
      <OnDark name="num" visible={false} />
    </control>
    <OnDark
      var={have}
      x={113}
      width={120}
      height={44}
      align="center"
      valign="middle"
      mouseEnabled={false}
      sample={{ text: "12/ 1" }}
    />
    <Btn
      var={button}
      label={label}
      color={button === "btnDone" ? "green" : "orange"}
      x={41}
      y={50}
      width={220}
      height={78}
    />
  </box>
);

/** Wishes: whoever lights the lamp of an element asks for heroes who belong to it. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <AltarThings />
    <Mark kind="help" var="btnTip" x={24} y={122} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="boxEff2" x={375} y={760} width={1} height={1} mouseEnabled={false} />
      <tabs var="tabType" x={20} y={470} width={710} height={200}>
        {lamps.map(({ x, y, picture, label }, index) => (
          <choice
            name={`item${index}`}
            skin={`ui/longshenjitan/tab_jitan_${picture}.png`}
            stateNum={2}
            x={x}
            y={y}
            width={100}
            height={130}
          >
            <OnDark text={label} y={122} width={100} align="center" color={colors.gold} fontSize={24} />
          </choice>
        ))}
      </tabs>
      <box var="boxEff3" width={1} height={1} visible={false} mouseEnabled={false} />
      <box var="boxEff" x={375} y={690} width={1} height={1} mouseEnabled={false} />
    </box>
    <box y={880} width={750} height={330} mouseThrough pin={{ bottom: 124 }}>
      <row x={25} y={0} gap={24}>
        <Btn var="btnStar" label="占卜" size="small" color="red" width={157}>
          <RedDot var="imgTipStar" x={136} y={-6} />
        </Btn>
        <Btn var="btnRwd" label="奖励预览" size="small" color="blue" width={157} />
        <Btn var="btnChance" label="概率公示" size="small" color="blue" width={157} />
        <Btn var="btnShop" label="商店" size="small" color="green" width={157} />
      </row>
      <Hint var="boxTip" text="灯已点亮，许下心愿吧" visible={false} />
      <Hint var="boxHint" text="先点亮一盏灯，再许愿" />
      <Wish var="box1" x={67} y={140} button="btnDone" cost="boxCost" have="labHave" label="许愿一次" />
      <Wish var="box10" x={381} y={140} button="btnTen" cost="boxCostTen" have="labHave2" label="许愿十次" />
      <RedDot var="imgTip" x={326} y={180} />
    </box>
    <picture
      var="imgMask"
      skin="ui/zhaohuan/img_baiguang.png"
      x={0}
      y={0}
      width={750}
      height={1334}
      alpha={0}
      mouseEnabled={false}
    />
  </scene>
);
