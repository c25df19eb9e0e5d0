namespace Tovlin.Relations;

[Pending("relations")]
public sealed class RelationAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
