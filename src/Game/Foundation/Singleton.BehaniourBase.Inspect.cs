/*
 * Draws a service as a row in an inspector list, with a switch for its scene object and a way to
 * open it.
 */
namespace Tovlin.Foundation;

public static partial class Singleton
{
    public abstract partial class BehaniourBase : ITAVI, ITAVI_ListInspect
    {
        /// <summary>A service that has something to show draws it here.</summary>
        public virtual void Inspect()
        {
        }

        public virtual void InspectInList(ref int edited, int index)
        {
            // Active itself but not in effect means a parent is off; switching this object would
            // not help, so a warning replaces the button.
            if (Object.ActiveSelf && !Object.IsActive)
                Icon.Warning.Draw("Object is disabled in hierarchy");
            else if (Object.ActiveSelf ? Icon.Active.Click("Make Inactive") : Icon.InActive.Click("Make Active"))
                Object.SetActive(!Object.ActiveSelf);
            if (GetReadOnlyName().TaviLabel().ClickLabel() | this.Click_Enter_Attention())
                edited = index;
            tavi.ClickHighlight(this);
        }
    }
}
