/*
 * Lays out the page where a recipe turns heroes into one of a higher star. The hero to be made
 * stands at the top with his attributes, the cost cells and the button come below him, and the
 * recipes fill a scrolling, selectable list at the bottom. The camp tabs start at index -1, so no
 * camp is chosen until code sets one. The text for an empty camp starts hidden and lies across the
 * place of the hero, so the two should not be shown together.
 */
import { bars, cells, frames } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { Btn, CampTabs, CostCell, Frame, HeroCell, HeroStand, Mark, OnDark, RedDot, ShrinePage, StarList } from "#kit";

/**
 * Common front of the class names used on this page. The attribute cell hangs directly off it,
 * under attr, while the recipe and cost cells go through the longer path below.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Built from the path above, so a change there moves both. CardUpGrid and CardupcostGrid are
 * looked up here; their spelling differs in the capital letter, and as plain strings they are not
 * checked.
 */
const palace = `${screens}.palace.runtime`;

/**
 * One line of the attribute list: the name at the left and the value from x 56, so a longer name
 * would run into the number. Five lines and four gaps fill the list exactly, 5 * 30 + 4 * 5 = 170.
 * A sixth needs a higher list, and the details button right below it at y 194 would have to move
 * down.
 */
const attribute = (
  <control is={`${screens}.attr.AttrCellS`} width={190} height={30}>
    <OnDark name="labName" fontSize={22} sample={{ text: "攻击:" }} />
    <OnDark name="labAttr" x={56} fontSize={22} color={colors.white} sample={{ text: "125800" }} />
  </control>
);

/** Whom a recipe makes, and how much of it the player has. */
const recipe = (
  <HeroCell is={`${palace}.CardUpGrid`} height={166} mouse>
    <picture {...cells.selected} name="selectBox" x={-2} y={-2} width={131} height={131} visible={false} />
    <bar name="prog" {...bars.green} x={4} y={138} width={119} height={24} value={0.5} />
    <OnDark
      name="num"
      x={4}
      y={138}
      width={119}
      height={24}
      align="center"
      valign="middle"
      fontSize={18}
      sample={{ text: "2/4" }}
    />
    <RedDot name="tip1" x={103} y={-6} />
  </HeroCell>
);

/** The hero whom the player gets: who he will be, and what he will be worth. */
const Target = () => (
  <>
    <HeroStand figure="boxModel" light="boxEff" x={260} y={160} scale={0.55} />
    <box var="boxName" x={18} y={216} width={240} height={180}>
      <row x={0} y={0} gap={8}>
        <icon var="imgJob" baseUI width={40} height={40} sample={{ resID: "img_zhan.png" }} />
        <OnDark
          var="labName"
          font={fonts.title}
          fontSize={32}
          color={colors.white}
          stroke={3}
          width={190}
          sample={{ text: "孟小糖" }}
        />
      </row>
      <OnDark var="labTitle" x={-6} y={48} width={240} fontSize={20} sample={{ text: "【世界尽头的提灯人】" }} />
      <StarList var="listStar" size={32} x={2} y={84} />
      <row x={4} y={128} gap={6}>
        <OnDark text="等级" fontSize={22} />
        <OnDark var="labLev" fontSize={26} color={colors.gold} sample={{ text: "100" }} />
      </row>
    </box>
    <picture
      var="boxAttr"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={514}
      y={216}
      width={222}
      height={254}
    >
      <list var="listAttr" x={20} y={14} width={190} height={170} repeatX={1} spaceY={5} cell={attribute} />
      <Btn var="btnDetail" label="详情" size="small" color="blue" x={49} y={194} />
    </picture>
  </>
);

/** The shrine's star-up: recipes that make heroes of a higher star. */
export default (
  <ShrinePage>
    <Mark kind="help" var="btnTip" x={30} y={136} />
    <Target />
    <OnDark
      var="labNil"
      text="这个阵营没有可以升星的英雄"
      y={330}
      width={750}
      align="center"
      fontSize={26}
      visible={false}
    />
    <Frame kind="dialog" x={4} y={484} width={742} height={516} pin={{ top: 484, bottom: 334 }} />
    <box y={504} width={750} height={190} mouseThrough>
      <list
        var="listCardStar"
        y={18}
        width={586}
        height={158}
        repeatY={1}
        spaceX={24}
        pin={{ centerX: 0 }}
        cell={<CostCell is={`${palace}.CardupcostGrid`} anchorX={0.5} anchorY={0.5} />}
      />
    </box>
    <Btn var="btnDone" label="升 星" x={280} y={702} />
    <Frame kind="tray" x={24} y={780} width={702} height={204} pin={{ top: 780, bottom: 350 }} />
    <list
      var="listCard"
      x={39}
      y={792}
      width={674}
      height={182}
      spaceX={9}
      spaceY={10}
      scroll="vertical"
      selectEnable
      pin={{ top: 792, bottom: 360 }}
      cell={recipe}
    />
    <CampTabs var="tabBelong" selectedIndex={-1} y={1012} pin={{ centerX: 0, bottom: 250 }} />
  </ShrinePage>
);
