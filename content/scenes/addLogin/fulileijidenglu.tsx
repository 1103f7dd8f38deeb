/*
 * Lays out a sign-in dialog for seven days: a banner, two tabs with red dots, a grid of day boxes
 * and a tray with a list of items and a claim button. Day builds one box from its zero-based
 * place, and the dialog maps places 0 to 6 through it. The single selectBox picture comes after
 * the days, so it lies above them, and its mouseEnabled={false} lets a press reach the day
 * underneath.
 */
import { cells, marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Choice, Dialog, Frame, IconCell, OnDark, RedDot, Sign, Small, Strong } from "#kit";

/**
 * Sizes the box and, by spreading, the picture inside it, so the two can't drift apart.
 */
const banner = { width: 664, height: 330 };
/**
 * step is the width plus a gap of 10. Four columns therefore take 4 * 168 - 10 = 662, the width
 * given to the box around the days.
 */
const day = { width: 158, height: 150, step: 168 };
/**
 * Distance from one tab to the next; each tab is 10 narrower. The red dots use it too, at 166 and
 * 366.
 */
const tab = 200;

/** A day: what it brings first, and whether the player has it. */
const Day = ({ place }: { place: number }) => {
  // Four days fill the first row and three the second. Place 6 gives column 2 and row 1, so x is
  // 336 and y is 160; its width of 158 + 168 = 326 ends at 662, flush with the fourth column.
  const [column, row] = [place % 4, Math.floor(place / 4)];
  const isLast = place === 6;
  const width = isLast ? day.width + day.step : day.width;
  return (
    <control
      var={`box${place}`}
      is="gamePlay.proxys.renderImpl.sysImple.Managers.addLogin.AddLoginBox"
      x={column * day.step}
      y={row * (day.height + 10)}
      width={width}
      height={day.height}
      mouse
    >
      <Frame kind={isLast ? "panel" : "row"} width={width} height={day.height} />
      <picture name="imgligt" {...marks.rays} x={width / 2 - 62} y={14} width={124} height={124} visible={false} />
      <icon name="imgIcon" x={width / 2 - 38} y={38} width={76} height={76} sample={{ resID: "702020.png" }} />
      <Sign kind="ticked" name="imgGot" x={width / 2 - 28} y={52} visible={false} />
      <Strong name="labDay" y={10} width={width} align="center" fontSize={22} sample={{ text: `第${place + 1}天` }} />
      <Small
        name="name"
        y={116}
        width={width}
        align="center"
        fontSize={18}
        color={colors.text}
        sample={{ text: "高级招募令" }}
      />
    </control>
  );
};

/** Gifts for seven days, and the pack that is sold on each of them. */
export default (
  <Dialog title="七日登录" width={740} height={1010} gap={12}>
    <box width={banner.width} height={banner.height}>
      <picture var="imgBG" {...banner} sample={{ skin: "ui/common/bg_denglu.png" }} />
      <OnDark var="labTime" x={440} y={284} width={200} align="right" color={colors.gold} />
    </box>
    <box width={2 * tab} height={56}>
      <tabs var="tabAddLogin" width={2 * tab} height={48} selectedIndex={0}>
        <Choice name="item0" kind="pill" label="登录好礼" x={0} y={0} width={tab - 10} />
        <Choice name="item1" kind="pill" label="限时特惠" x={tab} y={0} width={tab - 10} />
      </tabs>
      <RedDot var="imgTipVip" x={tab - 34} y={-8} />
      <RedDot var="imgTipBuy" x={2 * tab - 34} y={-8} />
    </box>
    <box width={4 * day.step - 10} height={2 * day.height + 10}>
      {[0, 1, 2, 3, 4, 5, 6].map(place => (
        <Day place={place} />
      ))}
      <picture var="selectBox" {...cells.selected} mouseEnabled={false} />
    </box>
    <Frame kind="tray" width={664} height={150}>
      <Strong var="lablday" x={20} y={60} width={90} align="center" sample={{ text: "第1天" }} />
      <list
        var="Listitem"
        x={120}
        y={22}
        width={350}
        height={106}
        spaceX={10}
        scroll="horizontal"
        cell={<IconCell />}
      />
      <Btn var="btnGet" label="领取" x={482} y={42} width={166} />
    </Frame>
  </Dialog>
);
