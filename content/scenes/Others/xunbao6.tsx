import { Dialog, Frame, Small } from "#kit";

/** The latest fights around something that a player has: told one below the other, the game makes the lines. */
export default (
  <Dialog title="战 报" width={680} height={980}>
    <Frame kind="tray" width={632} height={830}>
      <panel var="htmlRec" x={20} y={20} width={592} height={790} scroll="vertical">
        <vbox var="_box" width={592} space={25} />
      </panel>
      <html var="htmlStr" x={20} y={20} width={592} height={1} visible={false} />
      <picture
        var="imgBg"
        skin="icon/704002.png"
        width={140}
        height={140}
        alpha={0.6}
        pin={{ centerX: 0, centerY: -30 }}
      >
        <Small text="这里还没有战报" pin={{ centerX: 0, top: 150 }} />
      </picture>
    </Frame>
  </Dialog>
);
