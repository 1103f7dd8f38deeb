/*
 * Draws plain skins on canvases, keeps them in the loader under the URLs the controls name, and
 * builds one page of engine controls per topic. controlPages is the way in: it draws the skins
 * before it calls the builders, then returns their containers by name. The builders share make for
 * properties and children, and page for captioned rows in a full-size box. longList does without
 * page, since its list has to fill the box itself.
 */
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { Button } from "#engine/controls/Button";
import { CheckBox } from "#engine/controls/CheckBox";
import { Drag } from "#engine/controls/Drag";
import { HBox } from "#engine/controls/HBox";
import { List } from "#engine/controls/List";
import { Panel } from "#engine/controls/Panel";
import { ProgressBar } from "#engine/controls/ProgressBar";
import { Radio } from "#engine/controls/Radio";
import { RadioGroup } from "#engine/controls/RadioGroup";
import { Slider } from "#engine/controls/Slider";
import { TabBar } from "#engine/controls/TabBar";
import { VBox } from "#engine/controls/VBox";
import { loader } from "#engine/load/Loader";
import { Picture } from "#engine/Picture";
import { Page, Texture } from "#engine/Texture";
import { Label } from "#engine/text/Label";

/** Plain shapes that stand in for drawn skins: the colours of the looks, from the top, and their size. */
const skins: Record<string, { colors: string[]; width: number; height: number; radius?: number }> = {
  "sheet/button.png": { colors: ["#f0a93b", "#f7c05f", "#c9831f"], width: 180, height: 66 },
  "sheet/tab.png": { colors: ["#7b6a9c", "#f0a93b"], width: 130, height: 60 },
  "sheet/check.png": { colors: ["#fff4dc", "#5fae4a"], width: 40, height: 40 },
  "sheet/radio.png": { colors: ["#fff4dc", "#4a8fd6"], width: 40, height: 40, radius: 20 },
  "sheet/bar.png": { colors: ["#5b4b73"], width: 60, height: 28, radius: 14 },
  "sheet/bar$bar.png": { colors: ["#5fae4a"], width: 60, height: 28, radius: 14 },
  "sheet/bar$knob.png": { colors: ["#f0a93b"], width: 48, height: 48, radius: 24 },
  "sheet/cell.png": { colors: ["#fff4dc"], width: 60, height: 60 },
  "sheet/mark.png": { colors: ["#f0a93b"], width: 60, height: 60 },
  "sheet/thumb.png": { colors: ["#f0a93b"], width: 8, height: 30, radius: 4 },
  "sheet/flatThumb.png": { colors: ["#f0a93b"], width: 30, height: 8, radius: 4 },
};

/**
 * Stacks the looks of a skin from top to bottom in one canvas. The button skin has three colours
 * of 180 by 66, so its canvas is 180 by 198 and the looks start at 0, 66 and 132. Where a control
 * is given a stateNum, it must match the number of colours.
 */
function drawSkins(): void {
  for (const [url, { colors, width, height, radius = 12 }] of Object.entries(skins)) {
    if (loader.find(url)) continue;
    const canvas = document.createElement("canvas");
    canvas.width = width;
    canvas.height = height * colors.length;
    const pen = canvas.getContext("2d")!;
    for (const [index, color] of colors.entries()) {
      // Without a new path the earlier looks would still belong to it and be painted over in the
      // later colour.
      pen.beginPath();
      // The outline is 2 wide and centred on its path, so it reaches 1 outwards; the inset of 1
      // keeps it from spilling into the look above or below.
      pen.roundRect(1, index * height + 1, width - 2, height - 2, radius);
      pen.fillStyle = color;
      pen.fill();
      pen.lineWidth = 2;
      pen.strokeStyle = "#3d2f55";
      pen.stroke();
    }
    loader.keep(url, new Texture(url, new Page(url, canvas.width, canvas.height, canvas)));
  }
}

/**
 * Assigns in the order the properties are written, through the control's setters, and adds the
 * children only afterwards. It returns the very control it got, so calls can be nested.
 */
const make = <T extends Container>(control: T, properties: Partial<T>, ...children: Container[]): T => {
  Object.assign(control, properties);
  control.addChildren(...children);
  return control;
};

const caption = (text: string): Label => make(new Label(text), { color: "#fff4dc", fontSize: 24 });

/** A page that fills the stage, whatever its size. */
const fullPage = (): Box => make(new Box(), { width: 750, height: 1334, left: 0, right: 0, top: 0, bottom: 0 });

/** A page with controls one below the other under their captions. */
function page(...parts: [caption: string, ...controls: Container[]][]): Container {
  const column = make(new VBox(), { space: 18, left: 40, right: 40, top: 40 });
  for (const [text, ...controls] of parts)
    column.addChildren(caption(text), make(new HBox(), { space: 20, align: "center" }, ...controls));
  return make(fullPage(), {}, column);
}

/**
 * Spread first into the properties, so keys written after it win, as labelColors does for the
 * stroked button. The three label colours go with the three looks of the skin.
 */
const button = { skin: "sheet/button.png", stateNum: 3, labelSize: 26, labelColors: "#5a3410,#5a3410,#fff4dc" };

function buttons(): Container {
  return page(
    [
      "普通 · 悬停 · 按下",
      make(new Button(), { ...button, label: "开始" }),
      make(new Button(), { ...button, label: "开始", state: 1 }),
      make(new Button(), { ...button, label: "开始", state: 2 }),
    ],
    [
      "选中 · 灰色 · 禁用",
      make(new Button(), { ...button, label: "选中", selected: true }),
      make(new Button(), { ...button, label: "灰色", gray: true }),
      make(new Button(), { ...button, label: "禁用", disabled: true }),
    ],
    [
      "九宫格与长文字",
      make(new Button(), {
        ...button,
        sizeGrid: "14,14,14,14",
        width: 420,
        height: 96,
        label: "一键领取全部奖励并返回主界面",
      }),
    ],
    [
      "描边",
      make(new Button(), {
        ...button,
        labelColors: "#ffffff",
        labelStroke: 3,
        labelStrokeColor: "#aa471d",
        label: "挑战",
      }),
    ],
  );
}

function choices(): Container {
  const told = caption("第 1 页");
  const tabs = make(new TabBar(), {
    skin: "sheet/tab.png",
    stateNum: 2,
    labelSize: 24,
    space: 8,
    labels: "道具,装备,碎片,宝石",
  });
  // The index counts from 0 and the caption from 1, so index 2 shows "第 3 页". The caption starts
  // out as page 1, which already agrees with the index 0 set below.
  tabs.selectHandler = index => {
    told.text = `第 ${index + 1} 页`;
  };
  tabs.selectedIndex = 0;
  const words = { labelSize: 24, labelColors: "#fff4dc" };
  return page(
    ["页签", tabs],
    ["选中", told],
    [
      "复选框",
      make(new CheckBox(), { ...words, skin: "sheet/check.png", label: "自动战斗" }),
      make(new CheckBox(), { ...words, skin: "sheet/check.png", label: "跳过动画", selected: true }),
    ],
    [
      "单选组",
      make(new RadioGroup(), {
        ...words,
        skin: "sheet/radio.png",
        space: 30,
        labels: "战士,法师,坦克",
        selectedIndex: 1,
      }),
    ],
    ["单选", make(new Radio(), { ...words, skin: "sheet/radio.png", label: "今日不再提示" })],
  );
}

function bars(): Container {
  // The 14 at either end equals the radius of the bar skin, so the round ends keep their shape
  // while the 32 between them stretch to 452 of the 480.
  const bar = { skin: "sheet/bar.png", sizeGrid: "0,14,0,14", width: 480, height: 28 };
  const told = caption("30");
  const slider = make(new Slider(), { ...bar, max: 100, value: 30 });
  slider.changeHandler = value => {
    told.text = value;
  };
  // The cast is needed because map would infer an array of mixed elements, not the pair of caption
  // and control that page expects.
  return page(
    ...[0, 0.02, 0.5, 1].map(
      value => [`进度 ${value}`, make(new ProgressBar(), { ...bar, value })] as [string, Container],
    ),
    ["滑块", slider, told],
    ["分三格", make(new Slider(), { ...bar, max: 3, value: 2 })],
  );
}

/** A numbered cell. */
class NumberCell extends Box<number> {
  setUp(): void {
    this.size(150, 90);
    const back = make(new Picture(), { skin: "sheet/cell.png", sizeGrid: "14,14,14,14", width: 150, height: 90 });
    const mark = make(new Picture(), { skin: "sheet/mark.png", sizeGrid: "14,14,14,14", width: 150, height: 90 });
    mark.name = "selectBox";
    const text = make(new Label(), {
      name: "text",
      fontSize: 26,
      width: 150,
      height: 90,
      align: "center",
      valign: "middle",
    });
    // Children added later lie on top, so the text stays readable above both pictures. Its name is
    // the link to showData, which looks it up; changing it in one place only would leave the cells
    // without their number.
    this.addChildren(back, mark, text);
  }

  protected override showData(value: number): void {
    const text = this.getChildByName<Label>("text");
    if (text) text.text = `第 ${value} 个`;
  }
}

const numbers = (count: number): number[] => Array.from({ length: count }, (_, index) => index + 1);

function list(count: number, properties: Partial<List> = {}): List {
  // The defaults fit whole cells of 150 by 90 with gaps of 10: four across take 4 * 150 + 3 * 10 =
  // 630 and four down 4 * 90 + 3 * 10 = 390. The caller's properties come last and replace these,
  // even with undefined.
  const made = make(new List(), {
    itemRender: NumberCell,
    scroll: "vertical",
    selectEnable: true,
    spaceX: 10,
    spaceY: 10,
    width: 630,
    height: 390,
    ...properties,
  });
  made.array = numbers(count);
  made.scrollBar.skin = made.scroll === "horizontal" ? "sheet/flatThumb.png" : "sheet/thumb.png";
  Object.assign(made.scrollBar, { elasticDistance: 100, elasticBackTime: 200 });
  return made;
}

function lists(): Container {
  return page(
    ["空列表", list(0, { height: 40 })],
    ["一个", list(1, { height: 90 })],
    ["一万个", list(10_000)],
    ["横向，每列两个", list(10_000, { scroll: "horizontal", height: 190 })],
    ["不滚动", list(5, { scroll: "", repeatX: 4, height: 190 })],
  );
}

/** A list that fills the page: a wider page shows more cells in a row, a taller one more rows. */
function longList(): Container {
  // The explicit undefined overrides the fixed 630 by 390 of list(), leaving the size to the four
  // distances set next.
  const made = list(10_000, { width: undefined, height: undefined });
  Object.assign(made, { left: 40, right: 40, top: 40, bottom: 40 });
  return make(fullPage(), {}, made);
}

function panels(): Container {
  const rows = numbers(30).map(value =>
    make(
      new HBox(),
      { space: 12, align: "center" },
      make(new Button(), { ...button, label: `按钮 ${value}` }),
      caption("面板里的一行文字"),
    ),
  );
  const panel = make(
    new Panel(),
    { scroll: "vertical", width: 630, height: 600 },
    make(new VBox(), { space: 12 }, ...rows),
  );
  panel.scrollBar.skin = "sheet/thumb.png";
  panel.scrollBar.elasticDistance = 100;
  return page(["面板", panel]);
}

/** A piece to drag within its frame. */
function drags(): Container {
  const piece = make(new Button(), { ...button, label: "拖我" });
  // The area bounds the piece's top left corner, not its far edges: 630 - 180 = 450 and 600 - 66 =
  // 534 keep a button of 180 by 66 within the frame.
  const drag = new Drag(piece, {
    area: { x: 0, y: 0, width: 450, height: 534 },
    inertia: true,
    elasticDistance: 60,
    elasticBackTime: 300,
  });
  piece.on("mousedown", drag, drag.start);
  const frame = make(
    new Picture(),
    { skin: "sheet/cell.png", sizeGrid: "14,14,14,14", width: 630, height: 600 },
    piece,
  );
  return page(["拖动", frame]);
}

/** The controls, each in its states. */
export function controlPages(): Record<string, Container> {
  drawSkins();
  return {
    buttons: buttons(),
    choices: choices(),
    bars: bars(),
    lists: lists(),
    longList: longList(),
    panels: panels(),
    drags: drags(),
  };
}
