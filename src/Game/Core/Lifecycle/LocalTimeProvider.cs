/*
 * Declares an empty type that carries only a Pending mark.
 */
namespace Tovlin.Core.Lifecycle;

[Pending("the game clock")]
public sealed class LocalTimeProvider;
