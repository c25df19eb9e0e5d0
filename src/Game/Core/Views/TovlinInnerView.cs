namespace Tovlin.Core.Views;

/// <summary>A panel that finds its content by itself.</summary>
public abstract class TovlinInnerView : TovlinInnerViewBase
{
    /// <summary>Whether the panel has been filled at least once.</summary>
    public bool filled { get; private set; }

    /// <summary>Shows the panel with fresh content.</summary>
    public TaskWaiter Fill()
    {
        var waiter = FillOnce(FillInternal, out var isFilled);
        filled |= isFilled;
        return waiter;
    }

    protected abstract void FillInternal(TaskWaiter waiter);
}

/// <summary>A panel that is given its content.</summary>
public abstract class TovlinInnerViewGeneric<T> : TovlinInnerViewBase
{
    /// <summary>Shows the panel with this content.</summary>
    public TaskWaiter Fill(T data) => FillOnce(waiter => FillInternal(data, waiter), out _);

    protected abstract void FillInternal(T data, TaskWaiter waiter);
}
