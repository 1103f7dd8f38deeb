/*
 * Lays out a page with the count of heroes, a filter and three buttons above a scrolling list, and
 * camp tabs below. The scene lets taps on empty places pass through to what lies under it. Frame
 * and list are pinned at top and bottom and grow together, the list staying 27 inside the upper
 * edge and 26 inside the lower one.
 */
import { marks } from "#builder/art/names";
import { Btn, CampTabs, Frame, HeroCell, HeroNews, Mark, OnDark, Sign } from "#kit";

/**
 * Shared by all entries of the list, so the lock is found by name within its cell and has no var.
 */
const cell = (
  <HeroCell signs={<HeroNews />}>
    <Sign kind="lock" name="lock" x={6} y={40} width={26} height={30} />
  </HeroCell>
);

/** The player's heroes, by camp. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <Frame kind="shade" x={8} y={202} width={378} height={52} />
    <row x={24} y={200} height={56} gap={10}>
      <OnDark text="英雄" fontSize={26} />
      <OnDark var="labGrid" width={104} fontSize={28} color="#ffd16d" sample={{ text: "68/100" }} />
      <Mark kind="plus" var="btnAddGrid" />
    </row>
    <row var="boxConfer" x={258} y={208} gap={4}>
      <check var="checkConfer" {...marks.check} width={38} height={38} />
      <OnDark text="隐藏封神" fontSize={20} />
    </row>
    <row x={394} y={202} width={340} height={52} gap={8} justify="end">
      <Btn var="btnFashionShop" label="时装" size="small" width={104} color="blue" />
      <Btn var="btnRecomm" label="推荐" size="small" width={104} color="green" />
      <Btn var="btnFormat" label="布 阵" size="small" width={104} />
    </row>
    <Frame kind="dialog" x={4} y={258} width={742} height={732} pin={{ top: 258, bottom: 344 }} />
    <list
      var="listItems"
      nothing="这里还没有英雄"
      x={39}
      y={285}
      width={674}
      height={679}
      spaceX={9}
      spaceY={12}
      scroll="vertical"
      pin={{ top: 285, bottom: 370 }}
      cell={cell}
    />
    <CampTabs var="tabBelong" selectedIndex={-1} y={1010} pin={{ centerX: 0, bottom: 252 }} />
  </scene>
);
