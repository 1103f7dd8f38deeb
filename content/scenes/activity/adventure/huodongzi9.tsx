/*
 * Turns the shared table of board places into a scene: one event cell for each place, a playing
 * piece on the first of them, and below the board the lap counter, the dice counter and the two
 * roll buttons. The cells and the piece sit inside the same box as the scroll picture, so they
 * share its origin and move together. Cells are named by their index in the table, img0, img1 and
 * so on, which makes the order of the table part of the contract with the game code.
 */
import { boardCell, boardPlaces, scroll } from "#builder/art/diceBoard";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, RedDot, TimeLeft } from "#kit";
import { Draw } from "../../_lottery";

/**
 * Joined with a class name to give the full path of the cell's class. The path is plain text, so
 * renaming or moving that class does not change it here.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.adventure";
/**
 * Board places hold the middle of a cell, while a control is placed by its upper left corner. With
 * a cell of 80, a place at x 200 would give a control at x 160.
 */
const half = boardCell / 2;
/**
 * Needs at least one board place, since reading its x from an empty table would throw while the
 * scene is built. The piece hangs on this point by its own offsets: -55 is half of its width of
 * 110, and -122 out of a height of 140 puts the point near its foot, 18 above the lower edge.
 */
const [start] = boardPlaces;

/** The board on which players walk by the dice, painted on a scroll. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture
      var="imgBg"
      skin="ui/common/bg_qimiao.jpg"
      width={750}
      height={1334}
      pin={{ top: 0, bottom: 0 }}
      mouseEnabled={false}
    />
    <box width={750} height={1202} mouseThrough pin={{ centerY: -66 }}>
      <Mark kind="help" var="desc" x={16} y={12} />
      <Btn var="eventDesc" label="事件一览" size="small" color="blue" x={84} y={14} width={140} />
      <TimeLeft x={468} y={16} />

      <box var="Path" x={(750 - scroll.width) / 2} y={72} width={scroll.width} height={scroll.height} mouseThrough>
        <picture skin="ui/common/di_huajuan.png" {...scroll} />
        {boardPlaces.map(({ x, y }, index) => (
          <control
            is={`${screens}.AdventurePathEventCell`}
            name={`img${index}`}
            x={x - half}
            y={y - half}
            width={boardCell}
            height={boardCell}
          >
            <picture name="ground" skin="ui/maoxian/img_gezi1.png" width={boardCell} height={boardCell} />
            <icon
              name="event"
              x={10}
              y={2}
              width={60}
              height={60}
              mouse
              sample={{ resID: ["tu_baoxiang.png", "tu_leitai.png", "tu_hongbao.png", "tu_hangshang.png"][index % 4] }}
            />
          </control>
        ))}
        <box var="people" x={start.x} y={start.y} width={1} height={1} mouseThrough>
          <picture name="figure" skin="ui/maoxian/img_qizi.png" x={-55} y={-122} width={110} height={140} mouse />
        </box>
      </box>

      <box var="imgRollPos" x={375} y={592} width={1} height={1} />

      <box var="roundReward" x={36} y={920} width={110} height={116} mouse>
        <picture skin="ui/fuli/img_box2.png" x={11} width={88} height={88} />
        <OnDark text="圈数奖励" y={88} width={110} align="center" fontSize={sizes.small} />
        <RedDot var="imgRed" x={84} />
      </box>
      <Frame kind="shade" x={166} y={944} width={250} height={50} />
      <row x={166} y={944} width={250} height={50} gap={10} justify="center">
        <OnDark text="已走圈数" fontSize={sizes.small} />
        <OnDark var="roundNumber" width={54} fontSize={26} color={colors.gold} sample={{ text: "12" }} />
      </row>
      <Frame kind="shade" x={544} y={944} width={170} height={50} />
      <icon var="diceIcon" x={556} y={945} width={48} height={48} mouse sample={{ resID: "icon_10250.png" }} />
      <OnDark var="number" x={616} y={956} width={90} color={colors.gold} sample={{ text: "36" }} />
      <Draw
        x={90}
        y={1050}
        cost="boxRollOnce"
        button="btnRoll"
        label="投掷1次"
        free={{ label: "labFree", dot: "imgRedFree" }}
      />
      <Draw x={410} y={1050} cost="boxRollTenth" button="btnTenRoll" label="投掷10次" color="green" />
    </box>
  </scene>
);
