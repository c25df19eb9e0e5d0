namespace Tovlin.Screens.Main;

/// <content>Small pictures of what raises the pay, beside the pay and beside the hero's name.</content>
public sealed partial class MainScreenView
{
    /// <summary>One for each boost that runs.</summary>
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

    // Of several changes in a frame only the last is told, so each of them looks at all kinds.
    private void OnModifierAdded() => CheckModifiers();

    private void OnModifierDeleting() => CheckModifiers();

    private void FollowModifiers()
    {
        CheckModifiers();
        Subscribe(_events.Modifiers.ModifierAdded, OnModifierAdded);
        Subscribe(_events.Modifiers.ModifierRemoved, OnModifierDeleting);
    }
}
