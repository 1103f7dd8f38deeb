/** The command ids of the contest of kings. The results of all its requests go by that of its main record. */
export class ZhuwangCmd {
  static readonly REQ_ZHUWANG = "31.128";
  static readonly RET_ZHUWANG_UI = "31.129";
  static readonly RET_ZHUWANG_WEEKFREE = "31.130";
  static readonly REQ_ZHUWANG_FORMAT = "31.131";
  static readonly REQ_ZHUWANG_SKILL = "31.133";
  static readonly RET_ZHUWANG_SKILL = "31.133";
  static readonly RET_ZHUWANG_ADVERSARY = "31.134";
  static readonly RET_ZHUWANG_FIGHTRESULT = "31.135";
  static readonly RET_ZHUWANG_RECORDS = "31.136";
  static readonly RET_ZHUWANG_DETAIL_RECORDS = "31.137";
  static readonly RET_ZHUWANG_RANK = "31.138";
  static readonly REQ_ZHUWANGDEFAULT_SKILL = "31.155";
  static readonly RET_ZHUWANGDEFAULT_SKILL = "31.155";
}
