import { BundleContextAbstract } from "./BundleContextAbstract";

/** The way of one bundle to the framework. */
export class BundleContext extends BundleContextAbstract {}
