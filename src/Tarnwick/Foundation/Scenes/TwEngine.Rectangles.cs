using System.Collections;
using System.Numerics;

namespace Tarnwick.Foundation.Scenes;

public static partial class TwEngine
{
    public static void SetSizeDeltaX(Placement rect, float value) => rect.SizeDelta = rect.SizeDelta with { X = value };

    public static void SetSizeDeltaY(Placement rect, float value) => rect.SizeDelta = rect.SizeDelta with { Y = value };

    public static void SetAnchoredPositionX(Placement rect, float value) =>
        rect.AnchoredPosition = rect.AnchoredPosition with { X = value };

    public static void SetAnchoredPositionY(Placement rect, float value) =>
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = value };

    public static void SetAnchorsKeepPosition(Placement rect, Vector2 anchorMin, Vector2 anchorMax)
    {
        var position = rect.Position;
        rect.AnchorMin = anchorMin;
        rect.AnchorMax = anchorMax;
        rect.Position = position;
    }

    /// <summary>
    /// Moves the pivot without moving the rectangle. This only works if the rectangle has the same scale in both directions.
    /// </summary>
    public static void SetPivotTryKeepPosition(Placement? rect, Vector2 pivot)
    {
        if (rect is not { Object.IsDestroyed: false })
            return;
        var position = rect.LocalPosition;
        var move = rect.Size * (pivot - rect.Pivot) * rect.LocalScale.X;
        rect.Pivot = pivot;
        rect.LocalPosition = position + new Vector3(move, 0);
    }

    public static void SetPivotTryKeepPosition(Placement? rect, float pivotX, float pivotY) =>
        SetPivotTryKeepPosition(rect, new(pivotX, pivotY));

    /// <summary>Arranges an object again in the next frame, when late changes are done. To do so, it is switched off and on.</summary>
    public static void RefreshLayoutHack(Behaviour? behaviour)
    {
        if (!behaviour.Exists())
            Log.Error("Transform is null");
        else if (!behaviour.Object.IsActive)
            Log.Warn(TwGeneral.F("{0} is not active", behaviour.Object.Name), behaviour.Object);
        else
            behaviour.StartRoutine(Refresh(behaviour.Object));

        static IEnumerator Refresh(SceneObject obj)
        {
            yield return null;
            obj.SetActive(false);
            obj.SetActive(true);
            obj.World.Layout.RebuildNow(obj);
        }
    }
}
