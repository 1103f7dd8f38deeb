import { PFApiQMJApp } from "./PFApiQMJApp";

/** The app shell's build for Huawei. */
export class PfApiHW extends PFApiQMJApp {}
