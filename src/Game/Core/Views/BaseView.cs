using System.Collections;

namespace Tovlin.Core.Views;

/// <summary>Something that is shown with data, in a layer and at a depth that its template names.</summary>
public abstract class BaseView : GameBehaviour
{
    private const int NoDepth = int.MinValue;

    /// <summary>What it is shown with at the moment.</summary>
    public ViewData? ViewData { get; protected set; }

    public virtual int ViewDepth { get; set; }

    public int OverrideViewDepth { get; set; } = NoDepth;

    public virtual CanvasType CanvasType { get; set; }

    /// <summary>Views of a layer lie over those with a lower number.</summary>
    public int SortDepth => OverrideViewDepth == NoDepth ? ViewDepth : OverrideViewDepth;

    /// <summary>Sorts this one view elsewhere than its template says.</summary>
    public void SetViewDepth(int value) => OverrideViewDepth = value;

    /// <summary>Takes the data and becomes active. Derived views yield this first; they may take several frames.</summary>
    public virtual IEnumerator Setup(ViewData data)
    {
        ViewData = data;
        Object.SetActive(true);
        yield break;
    }

    public virtual void OnViewRemove()
    {
    }
}
