import { heroSigns, titles } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, CampTabs, Frame, HeroChoice, Mark, OnDark, Shield, Sign, StarList } from "#kit";
import { AltarName, AltarThings } from "./_altar";

/** A hero on the altar, the one who was or the one who will be. */
const Shape = ({ index, ...props }: Common & { index: 0 | 1 }) => (
  <box var={`box${index}`} width={330} height={560} mouseThrough {...props}>
    <picture var={`imgFlag${index}`} x={20} y={-4} width={60} height={70} sample={{ skin: heroSigns.flags[0].skin }} />
    <picture var={`imgType${index}`} x={30} y={4} width={40} height={40} sample={{ skin: heroSigns.emblems[0].skin }} />
    <AltarName label={`labName${index}`} x={70} y={6} />
    <OnDark text="等级" x={112} y={62} color={colors.pale} />
    <OnDark var={`labLev${index}`} x={166} y={62} color={colors.white} sample={{ text: "120" }} />
    <StarList var={`listStar${index}`} size={40} x={65} y={92} />
    <box var={`boxModel${index}`} x={165} y={450} width={1} height={1} mouseEnabled={false} />
  </box>
);

/** The altar takes a hero and gives another one. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <AltarThings />
    <Mark kind="help" var="btnTip" x={24} y={122} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="imgRing1" x={190} y={780} width={1} height={1} mouseEnabled={false} />
      <box var="imgRing2" x={560} y={780} width={1} height={1} mouseEnabled={false} />
      <box var="imgBag" x={20} y={470} width={340} height={400} mouse />
      <Shape index={0} x={24} y={340} />
      <Shape index={1} x={396} y={340} />
      <picture
        skin="ui/longshenjitan/img_jitan_ying.png"
        var="imgLock1"
        x={446}
        y={500}
        width={230}
        height={300}
        mouseEnabled={false}
      >
        <OnDark text="?" width={230} y={90} align="center" fontSize={110} color={colors.gold} />
      </picture>
      <picture skin="ui/longshenjitan/img_jitan_ying.png" var="imgLock" x={260} y={480} width={230} height={300} mouse>
        <Sign kind="plus" x={80} y={110} width={70} height={70} />
        <OnDark text="选择英雄" y={210} width={230} align="center" color={colors.gold} fontSize={26} />
      </picture>
      <Sign kind="right" x={349} y={610} />
      <box var="boxEff" x={375} y={700} width={1} height={1} mouseEnabled={false} />
      <box var="boxEff2" x={560} y={700} width={1} height={1} mouseEnabled={false} />
    </box>
    <box y={940} width={750} height={270} mouseThrough pin={{ bottom: 124 }}>
      <OnDark var="imgDesc" text="将会变成同阵营的另一名五星英雄" width={750} align="center" color={colors.gold} />
      <Btn var="btnCards" label="更换英雄" color="blue" size="small" x={300} y={46} width={150} />
      <control
        is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemNumCell"
        var="boxCost"
        x={285}
        y={108}
        width={180}
        height={44}
      >
        <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} width={180} height={44} />
        <icon name="icon" x={8} y={2} width={40} height={40} sample={{ resID: "207014.png" }} />
        <box var="imgIcon" x={8} y={2} width={40} height={40} mouse />
        <OnDark name="num" visible={false} />
        <OnDark var="labNum" x={52} width={120} height={44} align="center" valign="middle" sample={{ text: "2/1" }} />
      </control>
      <Btn var="btnDone" label="转 换" size="wide" x={240} y={160} />
      <box var="boxAct" y={160} width={750} height={82} mouseThrough visible={false}>
        <Btn var="btnCancel" label="放 弃" color="green" x={150} y={7} />
        <Btn var="btnConfirm" label="保 留" x={410} y={7} />
      </box>
    </box>
    <box var="imgMask1" width={750} height={1334} visible={false} mouse pin={{ top: 0, bottom: 0 }}>
      <Shield mouseEnabled={false} pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
      <Frame kind="dialog" x={8} y={700} width={734} height={620} mouse pin={{ bottom: 14 }}>
        <CampTabs var="tabType" x={63} y={30} selectedIndex={-1} />
        <list
          var="listFmt"
          nothing="没有符合条件的英雄"
          x={36}
          y={116}
          width={663}
          height={450}
          repeatX={5}
          spaceX={7}
          spaceY={14}
          scroll="vertical"
          selectEnable
          cell={<HeroChoice />}
        />
        <Sign kind="more" var="imgArrow" x={345} y={572} />
        <Mark kind="close" var="btnVis" x={676} y={-24} />
      </Frame>
    </box>
  </scene>
);
