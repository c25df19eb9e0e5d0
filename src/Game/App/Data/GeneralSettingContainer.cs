namespace Tovlin.App.Data;

public static class GeneralSettingContainer
{
    [Pending("the general settings")]
    public sealed class Static
    {
    }
}
