/*
 * Lays out two rankings in one dialog under a picture with the time left. Both boards come from
 * Board and fill the same room, so just box1 starts visible, in step with selectedIndex 0 of the
 * tabs; whoever handles tabType has to show one box and hide the other.
 */
import { colors } from "#builder/art/palette";
import { activityRoom, Btn, Frame, Mark, OwnPlace, RankPlace, Small, Tabs, TimeLeft } from "#kit";

/**
 * Leaves 24 on both sides, the x of the tabs and of the boards.
 */
const width = activityRoom.width - 48;
/**
 * Space within the dialog above and below a board; the tabs and the hint stand in the upper 128.
 */
const [top, bottom] = [128, 30];
/**
 * Height and pin say the same thing twice, as a size and as distances from the edges, so both are
 * built from top and bottom and must change together.
 */
const room = { x: 24, y: top, width, height: activityRoom.height - top - bottom, pin: { top, bottom } } as const;
/** The player's own place and a gap stand below the list. */
const below = 112;
/**
 * Ends 112 above the bottom of the board. The own place starts at room.height - 100, so a gap of
 * 12 stays between them.
 */
const tray = { x: 0, y: 0, width, height: room.height - below, pin: { top: 0, bottom: below } } as const;

type BoardProps = {
  /**
   * Compared with "box1" to choose the board that is visible at first, so renaming that box would
   * leave both hidden.
   */
  box: string;
  list: string;
  value: string;
  /**
   * Names for the parts of the own place. The boards share one scene, so each passes a set of its
   * own.
   */
  fields: { rank: string; icon: string; frame: string; name: string; value: string };
};

/** A ranking with the player's own place. */
const Board = ({ box, list, value, fields }: BoardProps) => (
  <box var={box} {...room} mouseThrough visible={box === "box1"}>
    <Frame kind="tray" {...tray} />
    <Small text="排名与玩家" x={24} y={12} />
    <Small text={value} x={width - 234} y={12} width={200} align="right" />
    <list
      var={list}
      nothing="虚位以待，还没有人上榜"
      x={10}
      y={42}
      width={width - 20}
      height={tray.height - 54}
      spaceY={8}
      scroll="vertical"
      pin={{ top: 42, bottom: below + 12 }}
      cell={<RankPlace width={width - 20} />}
    />
    <OwnPlace width={width} fields={fields} y={room.height - 100} pin={{ bottom: 0 }} />
  </box>
);

/** Who has got most roses, and who has given most of them. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture var="imgBG" skin="ui/common/bg_meigui.png" x={0} y={0} width={750} height={480} />
    <TimeLeft x={468} y={350} />
    <row x={22} y={340} gap={12}>
      <Mark kind="help" var="btnIntro" />
      <Btn var="btnRwd" label="排行奖励" size="small" width={150} />
    </row>
    <Frame
      kind="dialog"
      {...activityRoom}
      pin={{ top: activityRoom.y, bottom: 1334 - activityRoom.y - activityRoom.height }}
    >
      <Tabs
        var="tabType"
        x={24}
        y={26}
        width={width}
        height={58}
        gap={8}
        selectedIndex={0}
        words={["魅力榜", "鲜花榜"]}
        choice={(width - 8) / 2}
      />
      <Small text="在背包中使用玫瑰，就能把它送给别人" x={24} y={94} width={width} align="center" color={colors.text} />
      <Board
        box="box1"
        list="listRank"
        value="魅力值"
        fields={{
          rank: "myClanRank",
          icon: "imgMyicon",
          frame: "imgBorder",
          name: "myClanName",
          value: "labMyVal",
        }}
      />
      <Board
        box="box2"
        list="listRank2"
        value="鲜花值"
        fields={{ rank: "labRank2", icon: "imgMyIcon2", frame: "imgBorder2", name: "labName2", value: "lanMyval2" }}
      />
    </Frame>
  </scene>
);
