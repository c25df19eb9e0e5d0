/*
 * Declares an empty, non-generic class marked as pending, apart from its generic namesake.
 */
namespace Tovlin.Core.Assets;

[Pending("assets by address")]
public sealed class RemoteAssetProvider;
