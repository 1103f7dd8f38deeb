/*
 * Stacks the layers of the scene in which a drawn hero appears, where a later sibling covers an
 * earlier one. At the back are the paintings, the first of which takes the taps; in the middle is
 * a centred box with the points for effects and the hero's name, stars and skills; on top is a
 * white sheet. That sheet starts at alpha 0 with the mouse off, so it can cover everything without
 * swallowing a tap. The boxes of 1 by 1 at x 375 mark points on the middle line of a scene 750
 * wide.
 */
import { heroSigns, titles } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { Btn, OnDark, StarList } from "#kit";

/**
 * The white sheet uses this: pins of 0 on all four sides tie it to the edges, whatever the size of
 * the scene. The paintings work differently, keeping their height and being centred, so at a scene
 * height of 1334 they reach (1625 - 1334) / 2 = 145.5 past the top and the bottom.
 */
const all = { width: 750, height: 1334, pin: { left: 0, right: 0, top: 0, bottom: 0 } };
/** A painting behind everything, as tall as the tallest phone. */
const painting = { width: 750, height: 1625, pin: { centerX: 0, centerY: 0 } };

/**
 * A skill of the hero, an icon of 82 inside a frame of 100. Four of these with three gaps of 10
 * make 430, exactly the width of the list, which has a single line; a change of size here has to
 * be carried over to the list.
 */
const skill = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.summon.CardSkillBox"
    width={100}
    height={100}
    mouseThrough={false}
  >
    <picture skin="ui/baseUI/icon.png" width={100} height={100} sizeGrid="20,20,24,20" />
    <icon name="imgIcon" x={9} y={8} width={82} height={82} mouse sample={{ resID: "1001012.png" }} />
  </control>
);

/** Somebody is called: light gathers over the terrace, then those who are worth it step out of it one by one. */
export default (
  <scene width={750} height={1334}>
    <box var="imgAdptBg" width={750} height={1334} />
    <picture var="imgShield" skin="ui/zhaohuan/bg_zhaohuan.jpg" {...painting} mouse />
    <picture var="imgMask" skin="ui/common/bg_zhaohuan1.jpg" {...painting} visible={false} />
    <box width={750} height={1334} mouseThrough pin={{ centerX: 0, centerY: 0 }}>
      <box var="boxEff" x={375} y={640} width={1} height={1} />
      <box var="ani1" x={375} y={640} width={1} height={1} />
      <box var="boxSuper" width={750} height={1334} mouseThrough>
        <box var="boxLight" x={375} y={560} width={1} height={1} />
        <box
          var="imgSuperHead"
          x={175}
          y={330}
          width={400}
          height={500}
          anchorX={0.5}
          anchorY={0.5}
          mouseEnabled={false}
        />
        <box var="boxAni" width={750} height={1334} mouseThrough>
          <picture
            skin={titles.purse.skin}
            sizeGrid={titles.purse.sizeGrid}
            x={95}
            y={880}
            width={560}
            height={82}
            alpha={0.8}
          />
          <picture var="imgType" x={120} y={886} width={58} height={68} sample={{ skin: heroSigns.emblems[0].skin }} />
          <OnDark
            var="labSuperName"
            x={180}
            y={880}
            width={390}
            height={82}
            align="center"
            valign="middle"
            font={fonts.title}
            fontSize={50}
            color={colors.gold}
            stroke={6}
            sample={{ text: "燕归烬" }}
          />
          <picture var="imgJob" x={578} y={897} width={48} height={48} sample={{ skin: heroSigns.emblems[1].skin }} />
          <StarList var="listStar" size={27} y={974} pin={{ centerX: 0 }} />
          <OnDark var="labPos" y={1012} width={750} align="center" sample={{ text: "战士" }} />
          <list
            var="listSkill"
            y={1056}
            width={430}
            height={100}
            repeatY={1}
            spaceX={10}
            pin={{ centerX: 0 }}
            cell={skill}
          />
          <OnDark text="点击任意位置继续" y={1180} width={750} align="center" alpha={0.85} />
        </box>
      </box>
      <picture var="imgGet" skin={titles.purse.skin} x={0} y={0} visible={false} />
      <Btn var="btnSure" label="快速翻卡" color="green" x={120} y={1210} visible={false} />
      <Btn var="btnAgain" label="再来一次" x={420} y={1210} visible={false} />
    </box>
    <picture var="imgWhite" skin="ui/zhaohuan/img_baiguang.png" {...all} alpha={0} mouseEnabled={false} />
  </scene>
);
