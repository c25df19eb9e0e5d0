using System.Collections;

namespace Tovlin.Core.Views;

/// <summary>A part of a screen that shows one record.</summary>
public class InnerView<T> : GameBehaviour
{
    /// <summary>Fills the part, then lets it appear.</summary>
    public virtual IEnumerator FillAsync(T data)
    {
        Object.SetActive(true);
        yield return Appear();
    }

    public virtual void Fill(T data) => Object.SetActive(true);

    public virtual IEnumerator Appear()
    {
        Object.SetActive(true);
        yield break;
    }

    public virtual void Hide() => Object.SetActive(false);
}
