/*
 * Puts together the hero's main page: the equipment slots around his figure, and below them a
 * sheet with combat power, attributes, skills and the price of the next level. Some parts of the
 * sheet share a spot and take turns. The price and the notice that the level is full both stand at
 * y 262, and the buttons for level and rank both at y 322, where the one for rank starts hidden.
 * The game chooses between them.
 */
import { titles } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, CPPlate, Frame, HeroSheet, OnDark, RedDot, SkillCell, Strong, Text } from "#kit";
import { EquipSlots } from "./_heroSlots";

/**
 * The pin to the bottom agrees with these numbers: 766 + 450 + 118 = 1334. The slots above are
 * pinned to the middle instead, with -284 because (1334 - 766) / 2 = 284 puts their top at 0. On a
 * screen of 1534 they move down by 100 and the sheet by 200, so the two part and never overlap on
 * taller screens.
 */
const sheet = { y: 766, width: 750, height: 450 };
/**
 * Used as a computed key in the scripts of a price's picture, so the brackets there are needed to
 * get this path as the key. The coinType beside it tells the script which currency the picture is
 * for.
 */
const currency = "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon";

/** One of the attributes that matter most. */
export const attribute = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={284} height={36}>
    <picture name="imgIcon" x={2} y={2} width={32} height={32} sample={{ skin: "ui/baseUI/img_attr2.png" }} />
    <Text name="labName" x={42} y={4} sample={{ text: "攻击:" }} />
    <Strong name="labAttr" x={112} y={4} sample={{ text: "1258000" }} />
  </control>
);

/** One of the two currencies that a level takes. */
const LevelCost = ({ index, type }: { index: 1 | 2; type: number }) => (
  <box var={`boxCost${index}`} width={160} height={40} mouse>
    <picture
      y={1}
      width={38}
      height={38}
      scripts={{ [currency]: { coinType: type } }}
      sample={{ skin: "ui/baseUI/jinbi.png" }}
    />
    <OnDark var={`labCost${index}`} x={46} height={40} valign="middle" sample={{ text: "120万" }} />
  </box>
);

/** The hero himself: what he wears, his attributes and skills, and his next level or rank. */
export const HeroPage = () => (
  <box var="boxBase" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <box width={750} height={766} mouseThrough pin={{ centerY: -284 }}>
      <EquipSlots />
    </box>
    <box {...sheet} mouseThrough pin={{ bottom: 118 }}>
      <HeroSheet />
      <CPPlate var="boxCP" x={205} y={-46} />
      <Frame kind="tray" x={36} y={40} width={678} height={96} />
      <list
        var="listAttrs"
        x={48}
        y={48}
        width={580}
        height={80}
        repeatX={2}
        spaceX={8}
        spaceY={6}
        scroll="vertical"
        cell={attribute}
      />
      <Btn var="btnAttr" label="详情" size="small" color="blue" x={610} y={63} width={96} />
      <list
        var="listSkill"
        y={148}
        width={454}
        height={106}
        repeatY={1}
        spaceX={10}
        cell={<SkillCell size={106} />}
        pin={{ centerX: 0 }}
      />
      <picture
        var="boxUp"
        skin={titles.purse.skin}
        sizeGrid={titles.purse.sizeGrid}
        y={262}
        width={420}
        height={46}
        pin={{ centerX: 0 }}
      >
        <box var="boxCost" width={340} height={40} pin={{ centerX: 0, centerY: 0 }}>
          <LevelCost index={1} type={1} />
          <LevelCost index={2} type={8} />
        </box>
      </picture>
      <Strong
        var="labFull"
        text="已达当前等级上限"
        y={262}
        width={420}
        height={46}
        align="center"
        valign="middle"
        color={colors.amber}
        pin={{ centerX: 0 }}
      />
      <Btn var="btnLevUp" goesInSteps label="升 级" size="wide" x={240} y={322}>
        <RedDot var="imgTipUp" x={240} y={-4} />
      </Btn>
      <Btn var="btnQuaUp" label="进 阶" size="wide" color="green" x={240} y={322} visible={false}>
        <RedDot var="imgTipQua" x={240} y={-4} />
      </Btn>
    </box>
  </box>
);
