using System.Collections;

namespace Tovlin.Core.Views;

/// <summary>The base of everything that is shown with data, in a layer and at a depth that its template names.</summary>
public abstract class BaseView : GameBehaviour
{
    private const int NoDepth = int.MinValue;

    /// <summary>The data with which the view is shown at the moment.</summary>
    public ViewData? ViewData { get; protected set; }

    public virtual int ViewDepth { get; set; }

    public int OverrideViewDepth { get; set; } = NoDepth;

    public virtual CanvasType CanvasType { get; set; }

    /// <summary>In its layer, the view lies above those with a lower number.</summary>
    public int SortDepth => OverrideViewDepth == NoDepth ? ViewDepth : OverrideViewDepth;

    /// <summary>Gives this one view another depth than its template.</summary>
    public void SetViewDepth(int value) => OverrideViewDepth = value;

    /// <summary>Takes the data and switches the view on. Derived views yield this first, and may take several frames.</summary>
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
