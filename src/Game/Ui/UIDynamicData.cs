namespace Tovlin.Ui;

[Pending("the user interface")]
public sealed class UIDynamicData
{
}
