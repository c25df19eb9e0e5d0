namespace Tovlin.Screens.Main;

/// <content>Icons of boosts that raise the income, beside the salary and beside the hero's name.</content>
public sealed partial class MainScreenView
{
    /// <summary>One icon for each active boost.</summary>
    public SceneObject[] SalaryX2ModifierView = null!;
    public SceneObject[] SalaryX2ModifierView2 = null!;
    public SceneObject AutoTapModifierView = null!;
    public SceneObject AutoTapModifierView2 = null!;

    public void CheckModifiers()
    {
        UpdateSalaryX2Modifier(_dynamicData.Modifiers.Count(ModifierType.SalaryX2));
        UpdateAutoTapModifier(_dynamicData.Modifiers.Have(ModifierType.AutoTap));
    }

    public void UpdateSalaryX2Modifier(int count)
    {
        for (var i = 0; i < SalaryX2ModifierView.Length; i++)
        {
            SalaryX2ModifierView[i].SetActive(i < count);
            SalaryX2ModifierView2[i].SetActive(i < count);
        }
    }

    public void UpdateAutoTapModifier(bool active)
    {
        AutoTapModifierView.SetActive(active);
        AutoTapModifierView2.SetActive(active);
    }

    // If several boosts change in one frame, only the last change is reported. So all kinds are checked.
    private void OnModifierAdded() => CheckModifiers();

    private void OnModifierDeleting() => CheckModifiers();

    private void FollowModifiers()
    {
        CheckModifiers();
        Subscribe(_events.Modifiers.ModifierAdded, OnModifierAdded);
        Subscribe(_events.Modifiers.ModifierRemoved, OnModifierDeleting);
    }
}
