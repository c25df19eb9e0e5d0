using Newtonsoft.Json.Linq;
using Tovlin.Core.Tables.Sheets;

namespace Tovlin.Game.Tests.Core;

public class SheetTests
{
    [Theory]
    [InlineData(
        "*ID,*Type$Rewards,*Value$Rewards,*Costs$TV,Note\na,Money,100,Money:10;Star:1,first\n*,Star,2,,second",
        """[{"ID":"a","Rewards":[{"Type":"Money","Value":"100"},{"Type":"Star","Value":"2"}],"Costs":[{"Type":"Money","Value":"10"},{"Type":"Star","Value":"1"}]}]""")]
    [InlineData("*ID,*A$L,*B$L\na,,\n*,1,2", """[{"ID":"a","L":[{"A":"1","B":"2"}]}]""")]
    [InlineData("*ID,*T$,*M\na,\"one, \"\"two\"\"\",*\nb,\\n,x \n,c,d", """[{"ID":"a","T":"one, \"two\""},{"ID":"b","T":"\n","M":"x "}]""")]
    [InlineData("*ID,*List,*Text,*Map$JSON\na,\"[1, 2]\",{not json,{\"\"x\"\": 1}", """[{"ID":"a","List":[1,2],"Text":"{not json","Map":{"x":1}}]""")]
    [InlineData("", "[]")]
    public void A_page_becomes_a_table(string csv, string json) =>
        Assert.Equal(json, JArray.Parse(SheetConverter.ToJson(new(csv))).ToString(Newtonsoft.Json.Formatting.None));

    [Fact]
    public void A_bad_page_ends_the_import_and_is_named()
    {
        using var world = new World();
        world.Web.Responder = request => new(200, request.Address.EndsWith("good") ? "*ID\na" : "*ID,*Costs$TV\na,Money:1;");
        var tables = new RealtimePrototypeFileProvider();
        var import = tables.Import([new("Works", "https://sheets.example/good"), new("Food", "https://sheets.example/bad")]);
        world.Run(1);
        Assert.Equal("IN FILE: Food", import.Exception?.InnerException?.Message);
        Assert.True(tables.GetFile("Works").IsCompletedSuccessfully);
        Assert.True(tables.GetFile("Food").IsFaulted);
    }
}
