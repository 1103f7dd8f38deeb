/*
 * Lays out a full-screen wardrobe: a backdrop, the hero's figure above, and a sheet at the bottom
 * with a row of looks, their gains and the buttons. The cells of both lists are constants made
 * once and handed over as templates, with parts that are told apart by name rather than var. Where
 * two parts share a place, one starts hidden, as btnOff does behind btnDone and labNil behind
 * listAttr, so a switch has to change both. Positions agree with the pins at a height of 1334: the
 * sheet's 766 + 450 + 118 gives just that.
 */
import { heroes, titles } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { Btn, Frame, HeroSheet, Mark, OnDark, PlayerBar, RedDot, SideButton, Sign, Strong, Text } from "#kit";

/**
 * Both cell classes, CardSkinBox and FeatureAttrCell, are found by this path with the class name
 * added. They have to stay in the same place for that: if one moves, it needs a path of its own.
 */
const feature = "gamePlay.proxys.renderImpl.sysImple.Managers.card.feature";
/**
 * Sizes the look and its frame alike, so the frame fills the cell. Other numbers rest on it: three
 * looks with gaps of 6 take 3 * 170 + 2 * 6 = 522 of the 530 that listSkins is wide, and the list
 * is exactly one look high. The list's x of 230 plus half a look, 85, is 315, the middle of the
 * 630 wide panel. A new size means working these out again.
 */
const cell = { width: 170, height: 226 } as const;

/** A look on its hanger; the name shows on the chosen one. */
const look = (
  <control is={`${feature}.CardSkinBox`} {...cell} anchorX={0.5} anchorY={0.5} mouse>
    <Frame kind="row" {...cell} />
    <box name="ctn" x={20} y={12} width={130} height={186} />
    <Sign kind="lock" name="lock" x={63} y={78} visible={false} />
    <Sign kind="ticked" name="goted" x={112} y={6} visible={false} />
    <picture
      name="selectBox"
      skin={titles.purse.skin}
      sizeGrid={titles.purse.sizeGrid}
      x={5}
      y={180}
      width={160}
      height={38}
      visible={false}
    >
      <OnDark name="name" width={160} height={38} align="center" valign="middle" fontSize={22} color={colors.gold} />
    </picture>
  </control>
);

/**
 * Two of these fill listAttr exactly: 2 * 136 + 16 = 288. The value begins at 46, which leaves
 * room for a label of two characters at size 20; a longer label would run into the number.
 */
const attribute = (
  <control is={`${feature}.FeatureAttrCell`} width={136} height={28}>
    <Text name="labName" fontSize={20} sample={{ text: "攻击" }} />
    <Strong name="labAttr" x={46} fontSize={20} color={colors.good} sample={{ text: "+3.0%" }} />
  </control>
);

/** A hero's wardrobe: he stands in front of it in the look that is chosen below. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={750} height={1334} mouse />
    <picture var="imgBg" width={750} height={1625} x={0} y={-291} pin={{ bottom: 0 }} />
    <box width={750} height={766} mouseThrough pin={{ centerY: -284 }}>
      <picture {...heroes.beam} x={165} y={130} mouseEnabled={false} />
      <picture {...heroes.dais} x={165} y={590} mouseEnabled={false} />
      <box var="boxModel2" x={375} y={670} width={1} height={1} scale={2.05} />
      <box var="boxModel" x={165} y={84} width={420} height={600} visible={false}>
        <icon var="imgPortrait" width={420} height={600} />
      </box>
    </box>
    <box var="boxOper" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
      <box y={120} width={750} height={100} mouseThrough>
        <picture
          skin={titles.purse.skin}
          sizeGrid={titles.purse.sizeGrid}
          x={205}
          width={340}
          height={54}
          alpha={0.85}
        />
        <icon var="imgJob" baseUI x={216} y={7} width={40} height={40} sample={{ resID: "img_zhan.png" }} />
        <OnDark
          var="labName"
          x={250}
          width={270}
          height={54}
          align="center"
          valign="middle"
          font={fonts.title}
          fontSize={34}
          color={colors.white}
          sample={{ text: "燕归烬" }}
        />
        <OnDark
          var="labTitle"
          y={60}
          width={750}
          align="center"
          fontSize={20}
          sample={{ text: "【世界尽头的提灯人】" }}
        />
      </box>
      <SideButton var="btnObs" kind="sbtn_guanshang" x={668} y={250} />
      <SideButton var="btnModel" kind="sbtn_lihui" x={668} y={326} />
      <SideButton var="btnShop" kind="sbtn_shangdian" x={668} y={402} />
      <box y={766} width={750} height={450} mouseThrough pin={{ bottom: 118 }}>
        <HeroSheet />
        <OnDark
          var="labNameSkin"
          y={-40}
          width={750}
          align="center"
          font={fonts.title}
          fontSize={30}
          color={colors.gold}
          sample={{ text: "年夜饭掌勺" }}
        />
        <panel var="pSkin" x={60} y={24} width={630} height={240} mouse>
          <list var="listSkins" x={230} y={6} width={530} height={226} repeatY={1} spaceX={6} scroll="" cell={look} />
        </panel>
        <Mark kind="left" var="btnPrev" x={16} y={104} />
        <Mark kind="right" var="btnNext" x={682} y={104} />
        <Strong var="labTime" y={270} width={750} align="center" fontSize={22} sample={{ text: "永久" }} />
        <list
          var="listAttr"
          y={306}
          width={288}
          height={28}
          repeatY={1}
          spaceX={16}
          scroll=""
          cell={attribute}
          pin={{ centerX: 0 }}
        />
        <Text var="labNil" text="英雄本来的样子" y={306} width={750} align="center" fontSize={20} visible={false} />
        <box var="boxWear" x={100} y={350} width={190} height={68}>
          <Btn var="btnDone" label="换 上" />
          <Btn var="btnOff" label="卸 下" color="blue" visible={false} />
        </box>
        <Btn var="btnUP" label="升 级" color="green" x={460} y={350}>
          <RedDot var="imgTip" x={166} y={-4} />
        </Btn>
        <Btn var="btnGet" label="获 取" x={284} y={350} visible={false} />
      </box>
    </box>
    <PlayerBar var="boxHead" />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
