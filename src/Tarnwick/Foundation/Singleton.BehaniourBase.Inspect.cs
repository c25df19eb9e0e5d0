namespace Tarnwick.Foundation;

public static partial class Singleton
{
    public abstract partial class BehaniourBase : ITAVI, ITAVI_ListInspect
    {
        /// <summary>A service that has something to show draws it here. In an editor, its object can be named after it.</summary>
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
