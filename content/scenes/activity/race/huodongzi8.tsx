import { tabSize } from "#builder/art/activities";
import { buttonColors, colors, fonts, sizes, strokes } from "#builder/art/palette";
import { Btn, Frame, Heading, Html, ItemCell, Mark, OnDark, Ribbon, TimeLeft } from "#kit";
import { RaceTop } from "./_race";

/** A race: its first three, what can be won, and the way to where one spends. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture
      var="imgBg"
      width={750}
      height={1625}
      pin={{ centerX: 0, centerY: 0 }}
      sample={{ skin: "ui/common/bg_ssjh.jpg" }}
    />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Ribbon title="神石狂欢" var="labTitle" x={165} y={20} />
      <Mark kind="help" var="btnIntro" x={604} y={40} />
      <TimeLeft label="labTime" x={240} y={112} />
      <picture
        var="btnGift"
        x={622}
        y={124}
        width={tabSize}
        height={tabSize}
        mouse
        sample={{ skin: "ui/baseUI/tab_chongzhulibao.png" }}
      />
      <Frame kind="row" x={40} y={506} width={670} height={80}>
        <Html
          var="htmlDesc"
          x={24}
          y={12}
          width={622}
          align="center"
          sample={{ html: "活动期间洗练神石，消耗越多，排名越高。" }}
        />
      </Frame>
      <RaceTop x={25} y={600} />
      <Frame kind="dialog" x={25} y={866} width={700} height={232}>
        <Heading title="奖励预览" x={190} y={14} />
        <list var="listRwd" x={30} y={64} width={640} height={148} spaceX={10} repeatY={1} cell={<ItemCell />} />
      </Frame>
      <hbox y={1112} height={30} gap={4} align="center" pin={{ centerX: 0 }}>
        <OnDark var="labNumTitle" text="当前消耗数量：" />
        <OnDark var="labNum" color={colors.gold} sample={{ text: "1280" }} />
      </hbox>
      <Btn var="btnStone" size="wide" x={240} y={1156}>
        <OnDark
          var="labLinkName"
          text="我要洗练"
          width={270}
          height={74}
          align="center"
          valign="middle"
          font={fonts.title}
          fontSize={sizes.button}
          color={buttonColors.orange.text}
          stroke={strokes.button}
          strokeColor={buttonColors.orange.outline}
        />
      </Btn>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
