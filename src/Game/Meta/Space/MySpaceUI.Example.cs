/*
 * Offers the states in which the space can be shown as an example, each a name with an action that
 * leads there. The actions select tabs, visit a fixed host by a real request, or put invented data
 * into a page. What depends on the host's info runs as the follow-up of ShowHost, while the empty
 * lists are put in after a short delay.
 */
using GameMessages;

namespace Game;

public partial class MySpaceUI : IExample
{
    /// <summary>One of the best among the servers' own people.</summary>
    const uint c_ExampleHost = 2000002;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("visit", () => ShowHost(SpaceTab.Home)),
        new("crowded", () => ShowHost(SpaceTab.Home, Crowd)) { MadeUp = true },
        new("flowers", () => Owner.GetBelow<MySpaceFlower>()!.TogglePanel()),
        new("album", () => GotoTab(SpaceTab.Album)),
        new("album-visit", () => ShowHost(SpaceTab.Album)),
        new("album-empty", () => ShowEmptyAlbum()) { MadeUp = true },
        new("skins", () => GotoTab(SpaceTab.Dress)),
        new("pendants", () => ShowCollection(1)),
        new("clothes", () => ShowCollection(2)),
        new("gifts", () => GotoTab(SpaceTab.Gifts)),
        new("gifts-visit", () => ShowHost(SpaceTab.Gifts)),
        new("gift-wall", () => ShowGifts(static tab => tab.Owner.GetBelow<MySpaceGiftWindowUI>()!.m_TurnButton.NextPage())),
        new("givers", () => ShowGifts(static tab => tab.OnClickGiftRankBtn(true))),
        new("gift-box", () => ShowBox(0)) { MadeUp = true },
        new("gift-box-waiting", () => ShowBox(30)) { MadeUp = true },
        new("records", () => ShowHost(SpaceTab.Honour)),
        new("seasons", () => ShowHost(SpaceTab.Honour, () => GotoHonour(1))),
        new("no-seasons", ShowNoSeasons) { MadeUp = true },
        new("titles", GotoMySpaceTitle),
        new("royale", () => ShowHost(SpaceTab.Honour, GotoMySpaceMess)),
        new("competitions", () => ShowHost(SpaceTab.Honour, () => GotoHonour(4))),
        new("no-competitions", () => GotoHonour(4)),
        new("notes", () => GotoTab(SpaceTab.Notes)),
        new("notes-visit", () => ShowHost(SpaceTab.Notes)),
    ];

    /// <summary>
    /// The follow-up runs after the player and the tab are set, so it can count on OtherPlayerInfo
    /// and on the tab's page.
    /// </summary>
    void ShowHost(int tab, Action? then = null) => Opening.Send(new HttpRequestPlayerInfo { requestRoleID = c_ExampleHost }, info =>
    {
        UseOtherPlayerInfo(c_ExampleHost, info, tab);
        then?.Invoke();
    });

    /// <summary>The longest texts, and every button at once.</summary>
    void Crowd()
    {
        // The pages were handed this same object, so whatever they draw from it afterwards shows
        // the changed values.
        HttpResponsePlayerInfo info = OtherPlayerInfo!;
        (info.publicInfo.name, info.description) = ("<b>名字特别特别长的小蛇", new string('长', 60));
        info.inGamePlayMode = info.curUnionID = 0;
        info.fansNum = 1234567;
        info.flowerTotalNum = 98765;
        info.mySpaceAudio = new AudioUploadInfo { uploadUrl = "http://voice", timeSec = 8 };
    }

    void ShowGifts(Action<MySpaceGiftUI> then)
    {
        // The page is made when its tab is first selected, so this has to come before the search
        // for it.
        GotoTab(SpaceTab.Gifts);
        then(Owner.GetBelow<MySpaceGiftUI>()!);
    }

    /// <summary>
    /// With 0 the box's time is now, with 30 it lies half a minute ahead.
    /// </summary>
    void ShowBox(int seconds) => m_MySpaceSnatchGiftManger.ShowBox(new HttpResponseSnatchGiftInfo { time = UtcTimeStamp.Now + seconds, sendername = "糯米团子" });

    void ShowCollection(int tab)
    {
        GotoTab(SpaceTab.Dress);
        Owner.GetBelow<MySpaceDress>()!.m_UITabPage.SetSelectedTabIndex(tab);
    }

    void ShowNoSeasons()
    {
        GotoHonour(1);
        // The page requests the real seasons when it is shown, and an answer arriving later than
        // this would replace the empty list; hence the delay.
        Opening.After(.2f, () => Owner.GetBelow<MySpaceHonourSeasonPage>()!.ShowSeasons([]));
    }

    void ShowEmptyAlbum()
    {
        GotoTab(SpaceTab.Album);
        Opening.After(.2f, () => Owner.GetBelow<MyPhotoUI>()!.ShowPhotos([]));
    }
}
