using R3;

namespace Tovlin.Ui;

[Pending("the user interface")]
public sealed class UIDynamicData
{
    /// <summary>The view on top.</summary>
    public ReactiveProperty<ViewType> CurrentOpenViewCell { get; } = new(TovlinViewType.None);
}
