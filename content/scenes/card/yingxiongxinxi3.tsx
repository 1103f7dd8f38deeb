import { heroes, heroSigns } from "#builder/art/names";
import { Btn, CPPlate, Frame, Heading, HeroSheet, Mark, OnDark, SideButton, Sign, SkillCell } from "#kit";
import { HeroName } from "./_heroName";
import { attribute } from "./_heroPage";

/** A place for a deputy, with the camp or the hero that it takes. */
const Deputy = ({ index }: { index: number }) => (
  <control
    var={`box${index}`}
    is="gamePlay.proxys.renderImpl.sysImple.Managers.card.LibraCardSisCell"
    width={106}
    height={106}
    y={40 + index * 112}
  >
    <picture {...heroes.slots[4]} />
    <icon name="icon" x={15} y={13} width={76} height={76} visible={false} />
    <picture {...heroSigns.flags[0]} name="camp" x={35} y={30} visible={false} />
    <Sign kind="lock" name="_imgS" x={33} y={28} width={40} height={45} />
  </control>
);

/** A hero of the library, as great as it shows him. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={750} height={1334} mouse />
    <picture var="imgBg" width={750} height={1625} x={0} y={-291} pin={{ bottom: 0 }} />
    <box width={750} height={766} mouseThrough pin={{ centerY: -284 }}>
      <picture {...heroes.beam} x={165} y={130} mouseEnabled={false} />
      <picture {...heroes.dais} x={165} y={590} mouseEnabled={false} />
      <box var="boxEff" x={375} y={658} width={1} height={1} />
      <box var="boxModel" x={375} y={670} width={1} height={1} scale={2.05} />
      <HeroName />
      <hbox x={12} y={10} height={74} space={0}>
        <SideButton var="btnSkillPrev" kind="sbtn_xianshu" />
        <SideButton var="btnFeature" kind="sbtn_pifu" />
        <SideButton var="btnJewel" kind="sbtn_yibao" />
        <SideButton var="btnFairy" kind="sbtn_xianqi" />
      </hbox>
      <SideButton var="btnLegend" kind="sbtn_renwuzhi" dot="imTipLegend" x={610} y={10} />
      <SideButton var="btnComment" kind="sbtn_pinglun" x={676} y={10} />
      <box var="boxSis" x={628} y={160} width={106} height={490}>
        <OnDark text="羁绊" width={106} align="center" fontSize={22} />
        {[0, 1, 2, 3].map(index => (
          <Deputy index={index} />
        ))}
      </box>
      <Mark kind="left" var="btnPrev" x={134} y={420} />
      <Mark kind="right" var="btnNext" x={564} y={420} />
    </box>
    <box y={766} width={750} height={450} mouseThrough pin={{ bottom: 118 }}>
      <HeroSheet />
      <CPPlate var="boxCP" x={205} y={-46} />
      <Frame kind="tray" x={36} y={40} width={678} height={180} />
      <list
        var="listAttrs"
        x={48}
        y={52}
        width={580}
        height={156}
        repeatX={2}
        spaceX={8}
        spaceY={4}
        scroll="vertical"
        cell={attribute}
      />
      <Btn var="btnAttr" label="详情" size="small" color="blue" x={610} y={105} width={96} />
      <Heading title="技 能" x={215} y={238} />
      <list
        var="listSkill"
        y={292}
        width={454}
        height={106}
        repeatY={1}
        spaceX={10}
        cell={<SkillCell size={106} />}
        pin={{ centerX: 0 }}
      />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
