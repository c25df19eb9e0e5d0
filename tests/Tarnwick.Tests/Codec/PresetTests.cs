/*
 * Tests two sources of settings: a table downloaded as CSV and a set of presets with one active.
 * The download test plays the server itself over a loopback socket, then has the world's web stub
 * answer with an error to show that the old rows stay. The preset test passes a set through JSON
 * and through the codec. Its nested Preset class keeps the active preset in a slot of the current
 * World, so separate sets see the same one.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Newtonsoft.Json;
using Tovlin.Engine.Services;

namespace Tarnwick.Tests.Codec;

public sealed class PresetTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_page_is_downloaded_and_kept_if_a_later_download_fails()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        using var log = new LogBook();
        server.Start();
        var sheet = new TwGoogleSheetToCfg { url = $"http://{server.LocalEndpoint}/pub?", SelectedPage = new() { pageIndex = 123 } };
        var download = sheet.DownloadingCoro();
        // The first step must send the request, since accepting the client below blocks until a
        // connection arrives.
        download.MoveNext();
        using var client = server.AcceptTcpClient();
        using var asked = new StreamReader(client.GetStream());
        Assert.StartsWith("GET /pub?gid=123&single=true&output=csv ", asked.ReadLine());
        const string page = "Name, x ,Tag\r\n\"b,\nc\", 7 ,\"x\"\"y\" ,more\nshort,8";
        // The number of characters can serve as the content length because the page is plain
        // ASCII, one byte for each character.
        client.Client.Send(Encoding.UTF8.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {page.Length}\r\n\r\n{page}"));
        while (download.MoveNext())
            world.Step();

        // There is one mark more than there are rows, and the list must end up with two.
        List<Mark> marks = [new(), new(), new()];
        sheet.ToListOverride(ref marks);
        Assert.Equal([7, 8], marks.Select(mark => mark.X));
        // The quoted comma and line break stay inside the cell, outer spaces go, a doubled quote
        // becomes one, and the fourth cell is dropped because the header has three columns.
        Assert.Equal([$"b,{Environment.NewLine}c", "7", "x\"y"], sheet.rows[0].data.Select(cell => cell.ToString()));
        Assert.Contains("Tag in row 1", Assert.Single(log.Errors));

        world.Web.Responder = _ => new WebAnswer(500, "An error page");
        sheet.StartDownload(sheet.SelectedPage!);
        world.Run(0.2);
        Assert.Equal(["Name", "x", "Tag"], sheet.Columns);
        // One error comes from the short row without a Tag, the other from the failed download.
        Assert.Equal((2, 2), (sheet.rows.Count, log.Errors.Count()));
    }

    [Fact]
    public void A_set_of_presets_and_its_active_one_are_saved_as_JSON()
    {
        var set = new SO_Configurations_Generic<Preset> { configurations = [new(), new()], IndexOfActiveConfiguration = 1 };
        // Must run before the set is serialized, as it stores the data with the 9 that is expected
        // below.
        set.ActiveConfiguration!.SaveCurrentState();
        var copy = JsonConvert.DeserializeObject<SO_Configurations_Generic<Preset>>(JsonConvert.SerializeObject(set))!;
        copy.Decode(set.Encode().CfgData);
        var kept = new Kept();
        kept.Decode(copy.ActiveConfiguration);
        Assert.Equal((1, 9), (copy.IndexOfActiveConfiguration, JsonConvert.DeserializeObject<Kept>(JsonConvert.SerializeObject(kept))!.X));
        // Index 5 lies past the two presets, so none is active. The check reads the other set,
        // which sees this through the shared slot.
        copy.Decode(new CfgData("act|1|5|"));
        Assert.Null(set.ActiveConfiguration);
    }

    private sealed class Preset : Configuration
    {
        protected override Configuration? ActiveConfig_Internal
        {
            // The last value added counts, and an empty list means that no preset is active.
            get => World.Current.Slot<List<Configuration?>>().LastOrDefault();
            set => World.Current.Slot<List<Configuration?>>().Add(value);
        }

        public override CfgEncoder EncodeData() => new Mark { X = 9 }.Encode();
    }

    private sealed class Kept : CfgSelfSerializationBase
    {
        public int X;

        public override void DecodeTag(string key, CfgData data) => X = data.ToInt();

        public override CfgEncoder Encode() => new CfgEncoder().Add("x", X);
    }
}
