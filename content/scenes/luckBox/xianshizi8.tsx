/*
 * Stacks the screen in layers whose order matters. The backdrop comes first, then the box with the
 * title, the time left, ten places, the hidden rewards and the button to buy. imgMask follows,
 * hidden at first; once shown it dims all of that and catches the mouse. boxEff and btnClose come
 * after it, so the effect and the way back stay above the mask. beijingpos, manghePos and boxEff
 * are boxes of 1 by 1 that only give a point, the last two with a scale.
 */
import { cells, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, Html, IconCell, IconRoom, Mark, OnDark, Ribbon, Sign, Small } from "#kit";

/**
 * Start of the class path for the cell, which is a string and not an import, so moving or renaming
 * the class means changing the text here by hand.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Side of a square icon, from which the lists are measured. Five places with gaps of 21 take 5 *
 * 106 + 4 * 21 = 614, just the width of itemArray. The hidden rewards take 2 * 106 + 12 = 224;
 * listPrevRwd lies at the same spot as the two question marks and is drawn after them, so its
 * icons cover them. listMay takes 4 * 106 + 3 * 12 = 460. The gaps are written out again in each
 * list, so they must change together with these sums.
 */
const icon = 106;

/** A place for a reward, which flies here out of the box. */
const place = (
  <control is={`${screens}.luckBox.LuckBoxCell`} width={icon} height={138}>
    <picture name="_icon" skin={cells.empty.skin} width={icon} height={icon} />
    <IconRoom name="_kuang" x={0} y={0} />
    <Small name="name" y={112} width={icon} align="center" color={colors.text} sample={{ text: "高级招募令" }} />
    <Sign kind="ticked" name="got" x={25} y={29} visible={false} />
  </control>
);

/** The box of the day: the player opens it, sees what it holds, and may buy it. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture var="imgBg" skin="ui/common/bg_manghe.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Ribbon title="童子献宝" x={165} y={84} />
      <Mark kind="help" var="btnTip" x={604} y={104} />
      <box var="beijingpos" x={375} y={560} width={1} height={1} />
      <box var="manghePos" x={375} y={556} width={1} height={1} scale={1.4} />
      <Frame
        kind="shade"
        x={265}
        y={184}
        width={220}
        height={46}
        direction="row"
        padding={[0, 14]}
        gap={8}
        align="center"
      >
        <Sign kind="clock" width={28} height={28} />
        <OnDark text="打烊" fontSize={sizes.small} />
        <OnDark var="labTime" color={colors.gold} font={fonts.title} sample={{ text: "9:29:45" }} />
      </Frame>
      <Frame kind="dialog" x={38} y={734} width={674} height={340}>
        <list
          var="itemArray"
          x={30}
          y={26}
          width={614}
          height={292}
          spaceX={21}
          spaceY={14}
          repeatX={5}
          repeatY={2}
          cell={place}
        />
      </Frame>
      <Frame kind="shade" x={38} y={1120} width={126} height={44}>
        <OnDark text="隐藏奖励" width={126} height={44} align="center" valign="middle" color={colors.gold} />
      </Frame>
      <Frame kind="shade" x={178} y={1090} width={2 * icon + 12} height={icon}>
        {[0, icon + 12].map(x => (
          <OnDark
            text="？"
            x={x}
            width={icon}
            height={icon}
            align="center"
            valign="middle"
            font={fonts.title}
            fontSize={44}
            color={colors.gold}
          />
        ))}
      </Frame>
      <list
        var="listPrevRwd"
        x={178}
        y={1090}
        width={2 * icon + 12}
        height={icon}
        anchorX={0.5}
        anchorY={0.5}
        spaceX={12}
        repeatY={1}
        cell={<IconCell />}
      />
      <Btn var="btnBuy" label="奖励抽取" size="wide" x={432} y={1082}>
        <picture var="imgFree" {...titles.tag} x={-14} y={-16} width={92}>
          <OnDark text="免费" width={84} height={38} align="center" valign="middle" fontSize={sizes.small} />
        </picture>
      </Btn>
      <Frame kind="row" x={466} y={1166} width={200} height={44}>
        <Html var="htmllabel" x={0} y={10} width={200} align="center" sample={{ html: "每日可购买1次" }} />
      </Frame>
      <box var="boxMay" x={120} y={1222} width={600} height={icon} mouseThrough>
        <Frame kind="shade" y={31} width={126} height={44}>
          <OnDark text="可能开出" width={126} height={44} align="center" valign="middle" color={colors.gold} />
        </Frame>
        <list var="listMay" x={140} width={4 * icon + 36} height={icon} spaceX={12} repeatY={1} cell={<IconCell />} />
      </box>
    </box>
    <picture
      var="imgMask"
      skin="ui/baseUI/img_heidi.png"
      width={750}
      height={1334}
      alpha={0.7}
      visible={false}
      mouse
      pin={{ top: 0, bottom: 0 }}
    />
    <box var="boxEff" x={375} y={620} width={1} height={1} scale={1.6} />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
