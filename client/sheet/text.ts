/*
 * Builds a page of labels, HTML text with links, picture-font text and input fields, in one column
 * on a sheet of paper. textPage first draws the coin, the picture font and the paper and keeps
 * them in the loader, because the controls built afterwards refer to them by URL. The helpers for
 * the groups return plain arrays, which textPage spreads into the column in reading order.
 */
import { Container } from "#engine/Container";
import { VBox } from "#engine/controls/VBox";
import { loader } from "#engine/load/Loader";
import { Picture } from "#engine/Picture";
import { Page, Texture } from "#engine/Texture";
import { BitmapFont } from "#engine/text/BitmapFont";
import { BitmapText } from "#engine/text/BitmapText";
import { HtmlText } from "#engine/text/HtmlText";
import { Label } from "#engine/text/Label";
import { TextArea } from "#engine/text/TextArea";
import { TextInput } from "#engine/text/TextInput";

const make = <T extends Container>(control: T, properties: Partial<T>, ...children: Container[]): T => {
  Object.assign(control, properties);
  control.addChildren(...children);
  return control;
};

const width = 670;
const story =
  "寒来暑往，秋收冬藏。英雄们离开了王城，“向北，再向北！”他们说。一路上有 12,345 名敌人（以及 Very Long Words），战力提升了 99.9%。";

/** Draws a coin and a small picture font, which stand in for the game's own. */
function drawPictures(): void {
  // The font is kept last, so finding it means that the coin is there too.
  if (loader.find("sheet/digits.fnt")) return;
  const draw = (url: string, wide: number, high: number, paint: (pen: CanvasRenderingContext2D) => void): Page => {
    const canvas = Object.assign(document.createElement("canvas"), { width: wide, height: high });
    paint(canvas.getContext("2d")!);
    return new Page(url, wide, high, canvas);
  };
  const coin = draw("sheet/coin.png", 40, 40, pen => {
    pen.fillStyle = "#f0a93b";
    pen.strokeStyle = "#8a5a14";
    pen.lineWidth = 4;
    pen.arc(20, 20, 17, 0, Math.PI * 2);
    pen.fill();
    pen.stroke();
  });
  loader.keep("sheet/coin.png", new Texture("sheet/coin.png", coin));
  // Fourteen characters in cells of 44 by 56 make a strip 616 wide. A character's place in this
  // list fixes its x in both the drawing and the font description, so the two must use the same
  // cell size.
  const letters = Array.from("0123456789+-暴击");
  const digits = draw("sheet/digits.png", letters.length * 44, 56, pen => {
    pen.font = "44px Title, sans-serif";
    pen.textAlign = "center";
    pen.lineWidth = 8;
    pen.lineJoin = "round";
    pen.fillStyle = "#ffe14a";
    pen.strokeStyle = "#a0260f";
    for (const [index, letter] of letters.entries()) {
      // The outline comes before the filling, or the inner half of its width would cover the
      // letter. The 22 is half a cell: "2" is centred on 2 * 44 + 22 = 110.
      pen.strokeText(letter, index * 44 + 22, 44);
      pen.fillText(letter, index * 44 + 22, 44);
    }
  });
  // The advance is smaller than the cell, so the margins of neighbours overlap: 28 for digits and
  // signs, 42 for the two characters beyond "z".
  const rows = letters.map(
    (letter, index) =>
      `<char id="${letter.codePointAt(0)}" x="${index * 44}" y="0" width="44" height="56" xoffset="0" yoffset="0" xadvance="${letter > "z" ? 42 : 28}" />`,
  );
  loader.keep("sheet/digits.fnt", new BitmapFont(`<common lineHeight="56" />${rows.join("")}`, digits));
}

function labels(): Container[] {
  const looks: Partial<Label>[] = [
    { text: "正文 22 号：天地玄黄 Aa 123" },
    { text: "标题字体：勇者集结", font: "Title", fontSize: 44, color: "#f0a93b", stroke: 4, strokeColor: "#5a3410" },
    { text: "描边 挑战 Boss", fontSize: 30, color: "#ffffff", stroke: 3, strokeColor: "#aa471d" },
    { text: "粗体与下划线 Bold", fontSize: 26, bold: true, underline: true },
    { text: "字距 3，居中", width, align: "center", letterSpacing: 3, color: "#3b9063" },
    { text: "靠右，表情 😀👨‍👩‍👧🇨🇳", width, align: "right" },
    { text: story, width, wordWrap: true, color: "#5b3518" },
    { text: "小号 14", fontSize: 14 },
  ];
  return looks.map(look => make(new Label(), look));
}

/**
 * Returns the text together with the label its link handler writes to, so a click can be seen on
 * the page.
 */
function htmlTexts(): Container[] {
  const told = make(new Label("点击链接试试"), { color: "#87655e" });
  const links = make(new HtmlText(), {
    fontSize: 24,
    color: "#87655e",
    width,
    html: `玩家<span color='#0a85e8' href='101?7'>【星河】</span>邀请你<u><span href='75?3' color='#3b9063'>加入公会</span></u>，需要 <img src='sheet/coin.png' width='30' height='30'/> <span style='color:#bc3131;font-size:34px'>1.2亿</span> 金币<br/><span style='font-size:28px;color:#ffffff;stroke:3;strokeColor:#2f6829'>大小不同的字</span>站在同一条线上 &lt;b&gt; <script>也只是文字</script>`,
  });
  links.on("link", links, (href: string) => {
    told.text = `链接：${href}`;
  });
  return [links, told];
}

/**
 * Shared look of the framed fields. The paper skin it names is kept in the loader by textPage,
 * which does so before it calls inputs().
 */
const field = {
  width,
  height: 56,
  padding: "0,16,0,16",
  skin: "sheet/paper.png",
  sizeGrid: "10,10,10,10",
  fontSize: 26,
};

function inputs(): Container[] {
  return [
    make(new TextInput(), { ...field, prompt: "请输入名字", maxChars: 8 }),
    make(new TextInput(), { ...field, prompt: "密码，只收字母和数字", type: "password", restrict: "a-zA-Z0-9" }),
    make(new TextArea(), { ...field, padding: "10,16,10,16", height: 130, text: story }),
    make(new TextArea(), { width, height: 60, bgColor: "#3d2f55", color: "#ffffff", editable: false, text: story }),
  ];
}

/** All kinds of text, one below the other. */
export function textPage(): Container {
  drawPictures();
  const paper = new Page("sheet/paper.png", 40, 40, drawPaper());
  loader.keep("sheet/paper.png", new Texture("sheet/paper.png", paper));
  const damage = make(new BitmapText("暴击+12345"), { font: "sheet/digits.fnt", width, align: "center" });
  const column = make(new VBox(), { space: 12 }, ...labels(), ...htmlTexts(), damage, ...inputs());
  // Given as the first child below, so that it lies behind the column.
  const back = make(new Picture(), {
    skin: "sheet/paper.png",
    sizeGrid: "10,10,10,10",
    left: 0,
    right: 0,
    top: 0,
    bottom: 0,
  });
  return make(
    new Container(),
    { width: 750, height: 1334, left: 0, right: 0, top: 0, bottom: 0 },
    back,
    column.pos(40, 30),
  );
}

/**
 * The outline is 3 wide and reaches 1.5 beyond its path, from 0.5 to 39.5, so it fits the canvas
 * of 40. The round corners end at 2 + 8 = 10, so the grid of 10 used with this skin leaves them
 * unstretched.
 */
function drawPaper(): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement("canvas"), { width: 40, height: 40 });
  const pen = canvas.getContext("2d")!;
  pen.fillStyle = "#fff4dc";
  pen.strokeStyle = "#c9a97a";
  pen.lineWidth = 3;
  pen.roundRect(2, 2, 36, 36, 8);
  pen.fill();
  pen.stroke();
  return canvas;
}
