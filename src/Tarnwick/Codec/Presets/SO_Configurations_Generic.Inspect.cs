/*
 * Draws a set of presets as a page, as a row in a list or as a shortcut. The row and the shortcut
 * both use SelectActive, which changes the active preset through its index.
 */
namespace Tarnwick.Codec.Presets;

public abstract partial class ConfigurationsSO_Base : ITAVI
{
    /// <summary>Draws the page of a set of presets, or a button to create one. Always returns false.</summary>
    public static bool Inspect<T>(ref T? configs)
        where T : ConfigurationsSO_Base, new()
    {
        if (configs is not null)
        {
            configs.Nested_Inspect().Nl();
            return false;
        }

        "Configs".TaviLabel(90).Edit(ref configs);
        if (Icon.Create.Click("Create new Config", 26).Nl())
            configs = new();
        return false;
    }

    public virtual void Inspect()
    {
    }
}

public partial class SO_Configurations_Generic<T> : ITAVI_ListInspect
{
    public override void Inspect() => "Configurations".TaviLabel().Edit_List(configurations);

    public virtual void InspectInList(ref int edited, int index)
    {
        SelectActive();
        tavi.ClickEnter(ref edited, index);
    }

    public void InspectShortcut()
    {
        // The active preset is read and set through the first element of the list, so without
        // elements there is nothing to select and only creating one is offered.
        if (configurations.Count == 0)
        {
            TwGeneral.F("New {0}", TwGeneral.ToTaviStringType(typeof(T))).TaviLabel().Click(() => configurations.Add(new()));
            return;
        }

        SelectActive();
        if (ActiveConfiguration is { } active)
            Icon.Save.Click().OnChanged(active.SaveCurrentState);
    }

    /// <summary>
    /// A property can't be passed by ref, so Through gets a getter and a setter around the
    /// selector, which needs one.
    /// </summary>
    private void SelectActive() => tavi.Through(
        IndexOfActiveConfiguration, index =>
            IndexOfActiveConfiguration = index, (ref index) => tavi.Select_Index(ref index, configurations));
}
