import { Btn, Dialog, Guest, Text } from "#kit";

/** A tavern on the way, where one hero can be hired. */
export default (
  <Dialog title="酒 馆" width={690} height={760}>
    <Text text="雇佣一名英雄，他会陪你走完这次远征" />
    <list var="listHeros" width={590} height={476} spaceY={10} selectEnable scroll="vertical" cell={<Guest />} />
    <Btn var="btnConfirm" label="雇 佣" />
  </Dialog>
);
