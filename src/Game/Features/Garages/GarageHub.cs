namespace Tovlin.Features.Garages;

[Pending("the garage")]
public sealed class GarageHub : PendingHub
{
    public const int AllCategories = -1;

    public void ShowList(int category, int level) => _ = (category, level);
}
