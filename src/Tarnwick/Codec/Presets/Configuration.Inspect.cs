/*
 * Draws a preset as one row of a list. What the row offers depends on its state: the active preset
 * can be deselected or saved again, an empty one filled, and another one made active.
 */
namespace Tarnwick.Codec.Presets;

public abstract partial class Configuration : ITAVI_ListInspect
{
    public virtual void InspectInList(ref int edited, int index)
    {
        var isActive = ActiveConfiguration == this;
        using var green = isActive ? tavi.SetBgColorDisposable(new(0, 1, 0)) : null;
        // Clearing empties only the saved state. The preset keeps its place and name, and its row
        // then offers to save into it.
        if (!isActive && ActiveConfiguration is not null && !data.IsEmpty)
            Icon.Clear.ClickConfirm("dlCfg" + index, "Delete this configuration?").OnChanged(() => data.Clear());
        tavi.Edit(ref name);
        if (isActive)
        {
            Icon.Close.Click().OnChanged(() => ActiveConfiguration = null);
            Icon.Save.Click().OnChanged(SaveCurrentState);
        }
        else if (data.IsEmpty)
        {
            Icon.SaveAsNew.Click().OnChanged(SaveCurrentState);
        }
        else
        {
            Icon.Play.Click().OnChanged(SetAsCurrent);
        }
    }
}
