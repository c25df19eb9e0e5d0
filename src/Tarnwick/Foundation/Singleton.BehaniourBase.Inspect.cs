namespace Tarnwick.Foundation;

public static partial class Singleton
{
    public abstract partial class BehaniourBase : ITAVI, ITAVI_ListInspect
    {
        /// <summary>
        /// Draws the developer page of the service. In an authoring tool, it offers to name the object after the service.
        /// </summary>
        public virtual void Inspect()
        {
            var name = "MGMT: " + GetReadOnlyName();
            if (World.Device.IsEditor && Object.Name != name && "Set Go Name".TaviLabel().Click().Nl())
                Object.Name = name;
        }

        public virtual void InspectInList(ref int edited, int index)
        {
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
