import { Frame, Html, Mark } from "#kit";

const rules = `<span style='font-size:22px'>每日<span color='#3b9063'>0点</span>重置挑战次数。<br/>击败守关者后即可进入下一层，
首次通关另有奖励。<br/>阵容中的英雄越强，获得的奖励越多。<br/><span color='#bc3131'>挑战失败不扣除次数。</span></span>`;

/** The rules of a screen. The box is as high as the text needs. */
export default (
  <scene width={640} height={270} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" var="imgBg" x={0} y={10} width={640} height={250} mouse />
    <panel var="pIntro" x={50} y={50} width={540} height={170} scroll="vertical">
      <Html var="htmlCotent" x={0} y={0} width={540} sample={{ html: rules, lineHeight: 30, letterSpacing: 3 }} />
    </panel>
    <Mark kind="close" var="btnClose" x={584} y={-10} />
  </scene>
);
