/*
 * Inspecting a part passes straight to its `hubCollector`, which gathers its redraws.
 */
namespace Tovlin.Core.Views;

public abstract partial class ReactiveHubBehaviour : ITAVI
{
    public virtual void Inspect() => hubCollector.Nested_Inspect();
}
