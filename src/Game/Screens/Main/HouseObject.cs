using System.Numerics;

namespace Tovlin.Screens.Main;

/// <summary>A home on the main screen. Its props drop into their places when it appears.</summary>
public sealed class HouseObject : Component
{
    private const float DropHeight = 500;
    private const float DropTime = 1;

    public Image Image = null!;
    public List<SceneObject> Props = [];

    public Placement Transform => Placement;

    public void SetPropsActive(bool active)
    {
        foreach (var prop in Props)
        {
            prop.SetActive(active);
            if (active)
                Drop(prop.Placement);
        }
    }

    private static void Drop(Placement prop)
    {
        prop.CompleteAnimations();
        var place = prop.LocalPosition with { Z = 0 };
        prop.LocalPosition = place + new Vector3(0, DropHeight, 0);
        prop.MoveLocalTo(place, DropTime);
    }
}

/// <summary>The configuration of homes on the main screen.</summary>
public sealed class HouseScriptableObject
{
    /// <summary>The template of a home.</summary>
    public string Default = "";
}
