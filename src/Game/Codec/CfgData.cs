namespace Tovlin.Codec;

[Pending("reading the tagged text format")]
public readonly struct CfgData;
