/*
 * Declares an empty class, marked as pending, for writing tagged text.
 */
namespace Tovlin.Codec;

[Pending("writing the tagged text format")]
public sealed class CfgEncoder;
