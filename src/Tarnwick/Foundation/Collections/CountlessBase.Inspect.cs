/*
 * Shows the figures of the tree and a button to empty it. Clear is virtual, so subclasses empty
 * their storage too.
 */
namespace Tarnwick.Foundation.Collections;

public abstract partial class CountlessBase : ITAVI
{
    public virtual void Inspect() => InspectTree();

    protected void InspectTree()
    {
        "Clear".TaviLabel().Click(Clear).Nl();
        ("Depth: " + depth).TaviLabel().Nl();
        ("First free: " + firstFree).TaviLabel().Nl();
        TwGeneral.F("Count: {0}", count).TaviLabel().Nl();
    }
}
