namespace Tovlin.Ui.Diagnostics;

/// <summary>Notes each tap on this object for crash reports.</summary>
[DeveloperEntry]
public sealed class UIInteractionLogger : Behaviour, IPointerClick
{
    public string Name { get; set; } = "";

    /// <summary>The path of an object in the scene, such as "Canvas/Shop/BuyButton".</summary>
    public static string GetFullName(SceneObject target) =>
        target.Parent is { } parent && parent != target.World.Root ? $"{GetFullName(parent)}/{target.Name}" : target.Name;

    public void OnPointerClick(PointerEvent e) => World.Outside.CrashReports.Note("Click: " + Name);

    [DeveloperEntry]
    public void GenerateName() => Name = GetFullName(Object);

    public void ResetTest()
    {
        if (Name.Length == 0)
            GenerateName();
    }
}
