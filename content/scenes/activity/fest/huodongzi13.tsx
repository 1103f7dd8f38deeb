/*
 * Draws a wheel with a grid list of prize slots, a panel in its middle that counts down to the
 * grand prize, and the draw buttons below. A slot stacks its marks over the item: the two
 * selection frames and the light of the running draw start hidden, while the plus sign starts
 * visible. The two draws and the button for picking wishes share one area, with the wish button
 * hidden at first, so the game code must swap them and never show both. The backdrop stretches
 * with the scene, while the lower area keeps its distance from the bottom.
 */
import { cells, frames, marks } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, IconCell, IconRoom, Mark, OnDark, Progress, RedDot, Strong, Text, TimeLeft } from "#kit";
import { Draw } from "../../_lottery";

/**
 * Side of a slot, and also of the frames and the light laid over it, so they grow together. The
 * plus sign of 46 is centred from it: (130 - 46) / 2 = 42.
 */
const slotSize = 130;
/**
 * Centres the item of 106 in the slot: (130 - 106) / 2 = 12, on both axes.
 */
const inset = (slotSize - 106) / 2;
/**
 * Spread into the box as its bounds, and read again for the pin. The x of 35 centres 680 on the
 * page of 750. The pin is the distance of the wheel's middle from the scene's middle at 667: 172 +
 * 340 - 667 = -155, so moving y moves the pin as well.
 */
const wheel = { x: 35, y: 172, width: 680, height: 680 };
/**
 * Taken from the width but used for both axes, so the wheel must stay square. The inner panel of
 * 340 by 300 starts at 340 - 170 = 170 and 340 - 150 = 190, which puts its centre on the wheel's
 * centre.
 */
const middle = wheel.width / 2;

/** A place on the wheel. */
const slot = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.fest.FestDiscCell"
    width={slotSize}
    height={slotSize}
  >
    <picture name="imgK" {...cells.item[0]} x={inset} y={inset} scale={1} mouse />
    <IconRoom x={inset} y={inset} />
    <picture
      name="imgJianB"
      skin="ui/baseUI/img_select1.png"
      width={slotSize}
      height={slotSize}
      mouseEnabled={false}
      visible={false}
    />
    <picture
      name="imgJianS"
      skin="ui/baseUI/img_select3.png"
      width={slotSize}
      height={slotSize}
      mouseEnabled={false}
      visible={false}
    />
    <picture name="imgtip" {...marks.plus} x={(slotSize - 46) / 2} y={(slotSize - 46) / 2} mouseEnabled={false} />
    <picture
      name="selectBox"
      skin="ui/choujiang/img_zhuanguang.png"
      width={slotSize}
      height={slotSize}
      mouseEnabled={false}
      visible={false}
    />
  </control>
);

/** A wheel at the temple fair on which players put their own prizes. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture
      skin="ui/choujiang/bg_miaohui.jpg"
      width={750}
      height={1334}
      pin={{ top: 0, bottom: 0 }}
      mouseEnabled={false}
    />
    <picture skin="ui/choujiang/tx_fengche.png" x={125} y={4} width={500} height={120} />
    <Mark kind="help" var="btnIntro" x={22} y={118} />
    <TimeLeft x={468} y={118} />
    <box {...wheel} mouseThrough pin={{ centerY: wheel.y + middle - 667 }}>
      <picture skin="ui/choujiang/img_fengche.png" width={wheel.width} height={wheel.height} />
      <list
        var="listItems"
        x={16}
        y={16}
        width={wheel.width - 32}
        height={wheel.height - 32}
        repeatX={4}
        repeatY={3}
        scroll=""
        cell={slot}
      />
      <box x={middle - 170} y={middle - 150} width={340} height={300} mouseThrough>
        <Text text="距离终极大奖" y={24} width={340} align="center" />
        <row y={54} width={340} height={54} justify="center" gap={8}>
          <Strong var="labStr" fontSize={48} font={fonts.title} color={colors.bad} sample={{ text: "30" }} />
          <Text text="次内必得" height={54} valign="bottom" />
        </row>
        <box var="btnLibao" x={46} y={136} width={106} height={106} scale={0.86} mouse>
          <IconRoom x={0} y={0} />
          <RedDot var="imgTipRwd" x={84} y={-6} zOrder={1} />
        </box>
        <Text text="大奖次数" x={150} y={140} width={140} align="center" fontSize={sizes.small} />
        <Strong var="labJinDu" x={150} y={168} width={140} align="center" sample={{ text: "0/1" }} />
        <Progress var="progBar" color="orange" x={150} y={200} width={140} />
      </box>
    </box>
    <box y={870} width={750} height={310} mouseThrough pin={{ bottom: 154 }}>
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={22} y={0} width={556} height={100}>
        <OnDark text="精选大奖" x={14} width={96} height={100} align="center" valign="middle" color={colors.gold} />
        <list
          var="listZSItem"
          x={122}
          y={8}
          width={420}
          height={84}
          spaceX={18}
          repeatY={1}
          cell={<IconCell size={84} />}
        />
      </picture>
      <Btn var="btnGift" label="转盘礼包" size="small" color="red" x={594} y={25} width={134} />
      <box var="boxDraw" x={0} y={146} width={750} height={150} mouseThrough>
        <Draw
          x={110}
          cost="boxCost1"
          button="btnGet1"
          label="转一次"
          color="green"
          free={{ label: "labFree", dot: "imgTipFree" }}
        />
        <Draw x={390} cost="boxCost10" button="btnGet10" label="转十次" />
      </box>
      <Btn var="btnFRJL" label="挑选心愿" size="wide" x={240} y={186} visible={false} />
    </box>
  </scene>
);
