/*
 * Declares an empty class, marked as pending, for reading tagged text.
 */
namespace Tovlin.Codec;

[Pending("reading the tagged text format")]
public sealed class CfgData;
