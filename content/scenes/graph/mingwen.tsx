/*
 * Builds a full-screen scene around one large rubbing that holds the places of a page. The groups
 * box1, box2, box3 and box5 are rows of the grid, box6 is a fifth row whose places carry locks,
 * and box4 is the single larger place on the right. Margin letters and groups take their height
 * from the same rowAt, so a letter stays beside its row. Inside a group the places are named box1,
 * box2 and so on, the same names in each row, so a place is identified by its group's var together
 * with its own name.
 */
import { study } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, RedDot, Sign } from "#kit";
import { Carved, chalk, gold, PagePlace, Rubbing } from "./_inscriptions";

/**
 * Distance from the left edge of one place to the next. A place is 106 wide, so 12 stay free
 * between neighbours; four places end at 3 * 118 + 106 = 460, inside the 470 of their group.
 */
const step = 118;
/**
 * Left edge of the first place, 10 to the right of the margin letters, which end at 20 + 48 = 68.
 * Rows one to four put it on the group, so their places count from 0. The box6 group starts at 0
 * because it holds its own letter, so there it is added to the places and their red dots instead:
 * 78, 196 and 314 for the places.
 */
const first = 78;
/**
 * Top of a row counted from 0: 18, 148, 278, 408 and 538. Rows are 106 high, which leaves 24
 * between them. The last group is 130 high and ends at 668, inside the rubbing's 694.
 */
const rowAt = (row: number): number => 18 + row * 130;

/** A letter of the page's margin. */
const Margin = ({ text, row }: { text: string; row: number }) => (
  <Carved text={text} x={20} y={rowAt(row)} width={48} height={106} fontSize={30} />
);

/** A line that somebody left on the stone. */
const Verse = ({ text, x }: { text: string; x: number }) => (
  <>
    {[...text].map((letter, index) => (
      <Carved
        text={letter}
        x={x}
        y={430 + index * 52}
        width={44}
        height={44}
        fontSize={30}
        color={chalk}
        alpha={0.22}
      />
    ))}
  </>
);

/** Places side by side, as the groups of the page have them. */
const places = (count: number) =>
  Array.from({ length: count }, (_, index) => <PagePlace name={`box${index + 1}`} x={index * step} y={0} />);

/**
 * Cell of listPage. The open seal lies exactly over the closed one and starts hidden, so showing
 * it is enough to change the look. The number comes after both seals and stays on top of either.
 * Five cells with their gaps take 5 * 72 + 4 * 14 = 416 of the list's 440.
 */
const page = (
  <box width={72} height={72} mouse>
    <picture {...study.seal} x={4} y={4} />
    <picture {...study.sealOpen} name="selectBox" x={4} y={4} visible={false} />
    <label name="num" x={4} y={4} width={64} height={62} align="center" valign="middle" fontSize={30} bold />
    <Frame kind="shade" name="equiped" x={40} y={-6} width={36} height={26} visible={false}>
      <OnDark text="穿" width={36} height={26} align="center" valign="middle" fontSize={18} color={chalk} />
    </Frame>
  </box>
);

/** A study at dawn, and the page of inscriptions that is being written there. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={750} height={1334} mouse />
    <picture {...study.room} x={0} y={-291} pin={{ bottom: 0 }} />
    <box width={750} height={1100} x={0} y={110} pin={{ bottom: 124 }} mouseThrough>
      <Rubbing x={170} y={0} width={410} height={78}>
        <Carved var="labName" width={410} height={72} fontSize={36} sample={{ text: "兰谱" }} />
      </Rubbing>
      <Btn var="btnRename" label="改 名" size="small" color="blue" x={596} y={12} />
      <Mark kind="help" var="btnIntro" x={108} y={14} />
      <list var="listPage" x={167} y={92} width={440} height={76} repeatX={5} spaceX={14} selectEnable cell={page} />
      <Rubbing x={20} y={178} width={710} height={694}>
        <Margin text="筋" row={0} />
        <Margin text="骨" row={1} />
        <Margin text="神" row={2} />
        <Margin text="韵" row={3} />
        <box var="box1" x={first} y={rowAt(0)} width={470} height={106}>
          {places(4)}
        </box>
        <box var="box2" x={first} y={rowAt(1)} width={470} height={106}>
          {places(4)}
        </box>
        <box var="box3" x={first} y={rowAt(2)} width={470} height={106}>
          {places(4)}
        </box>
        <box var="box5" x={first} y={rowAt(3)} width={470} height={106}>
          {places(3)}
        </box>
        <box var="box6" x={0} y={rowAt(4)} width={560} height={130}>
          <Carved text="续" x={20} y={0} width={48} height={106} fontSize={30} />
          {[1, 2, 3].map(index => (
            <PagePlace name={`box${index}`} x={first + (index - 1) * step} y={0}>
              <Sign kind="lock" name="lock" x={31} y={26} visible={false} />
            </PagePlace>
          ))}
          {[1, 2, 3].map(index => (
            <RedDot var={`imgTip${index}`} x={first + (index - 1) * step + 84} y={-6} />
          ))}
        </box>
        <Carved text="名篇" x={556} y={78} width={138} height={36} fontSize={30} />
        <PagePlace core var="box4" x={562} y={126} scale={1.2}>
          <Sign kind="plus" var="imgAdd" x={30} y={30} visible={false} />
          <Sign kind="lock" var="imgLock" x={31} y={26} visible={false} />
        </PagePlace>
        <Carved text="总等级" x={556} y={276} width={138} height={30} fontSize={sizes.text} color={chalk} />
        <label
          var="labLev"
          x={556}
          y={308}
          width={138}
          height={50}
          align="center"
          valign="middle"
          fontSize={44}
          bold
          color={gold}
          sample={{ text: "58" }}
        />
        <Verse text="字字千钧" x={640} />
        <Verse text="笔笔入石" x={590} />
      </Rubbing>
      <row x={0} y={892} width={750} height={56} gap={22} justify="center">
        <Btn var="btnAGift" label="背 包" size="small" color="blue" />
        <Btn var="btnAttr" label="总属性" size="small" color="blue" />
        <Btn var="btnShop" label="商 店" size="small" color="green" />
        <Btn var="btnDorpAll" label="全部卸下" size="small" color="red" width={146} />
      </row>
      <Btn var="btnTakeOn" label="穿戴" size="wide" x={240} y={968} />
      <RedDot var="imgTipTake" x={490} y={962} />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
