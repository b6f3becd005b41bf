/*
 * Plays the sharing of results and the rewards for sharing, inviting and redeeming codes from a
 * lobby entered with EnterLobby. Some tests set the card's data directly and read its title, hat
 * or cloth. The others press the pages' buttons and compare the player's diamonds with the number
 * read before the first press. Waits stand between a press and its check, because the page and the
 * balance change only after some steps.
 */
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;
using ShareType = Game.SharePreviewInfo.ShareType;

namespace Tests;

public class ShareTests : LobbyTest
{
    [Fact]
    public void The_card_words_what_was_achieved()
    {
        EnterLobby();
        // One card serves all the cases, so a title left over from an earlier case would show up
        // in the one that expects an empty title.
        SharePreviewInfo card = SharePreviewInfo.Current!;
        (ShareType Type, Action Set, string Title)[] cases =
        [
            (ShareType.Best, () => card.SetBestInfo(true, false), "这一局，我是全场最佳！"),
            (ShareType.Best, () => card.SetBestInfo(true, true), "这一局，我是全场最佳加单项第一！"),
            (ShareType.Best, () => card.SetBestInfo(false, false), ""),
            (ShareType.Cups, () => card.SetCups([1, 0, 1, 3]), "这一局，我拿了1金2铜！"),
            (ShareType.Cups, () => card.SetCups([2, 2]), "这一局，我拿了2座银杯！"),
            (ShareType.GradeUp, () => card.SetGrade(69), $"我升到了{LocalResources.GetGradeInfo(69).Name}！"),
            (ShareType.GradeUp, () => card.SetGrade(70), $"站上{LocalResources.GetGradeInfo(70).Name}，一览众山小！"),
        ];
        foreach ((ShareType type, Action set, string title) in cases)
        {
            card.SetPreviewInfo(LocalDataCenter.MyRoleID, PlayerInfo!.publicInfo, type);
            set();
            Assert.Equal(title, card.m_TitleText.Value);
        }
        // A score of 20 beats nobody, 20020 beats 80 percent and 30020 beats 90, while 60000 stays
        // at 99.9 instead of reaching 100.
        Assert.Equal([0, 80, 90, 99.9f], ((float[])[20, 20020, 30020, 60000]).Select(SharePreviewInfo.GetInfinitePercent));
    }

    [Fact]
    public void The_card_shows_the_ornament_for_as_long_as_it_is_worn_and_a_cloth()
    {
        EnterLobby();
        SharePreviewInfo card = SharePreviewInfo.Current!;
        // Select is lazy, so the lambda runs while Assert.Equal compares: first with ornament
        // 20013, then with 0, where the crown is expected in place of the glasses.
        Assert.Equal(["hat-glasses", "hat-crown"], new[] { 20013, 0 }.Select(ornament =>
        {
            PlayerInfo!.skinRelation = [new() { skinID = PlayerInfo.currentSkin.skinID, ornamentID = ornament }];
            card.Owner.SetActive(true);
            Step();
            string? hat = card.Owner.GetBelow<Hero>()!.Hat?.Name;
            // Switched off again, so that the next ornament is put on by a fresh activation.
            card.Owner.SetActive(false);
            return hat;
        }));
        PlayerInfo!.currentCloth = 60201;
        card.Owner.SetActive(true);
        Until("the cloth's figure is there", () => card.Owner.GetBelow<HeroBody>()!.SlitherCloth != null, 1);
    }

    [Fact]
    public void Only_the_days_first_finished_share_of_a_result_pays()
    {
        EnterLobby();
        int diamonds = PlayerInfo!.diamonds;
        UILobby.Show<InGameOverInfiniteUI>(Templates.Find(nameof(InGameOverInfiniteUI)))!.Owner.Get<IExample>()!.ShowExample();
        Wait(3);
        Press(Lobby.Owner.GetBelow<ShareButton>()!.Owner);
        // A cancelled share must neither pay nor use up the day's reward, since the saved one
        // after it still brings ten diamonds.
        Share("PhoneCancel");
        Assert.Equal(diamonds, PlayerInfo.diamonds);

        Share("Save");
        // Single also proves that the cancelled share left no picture behind.
        Assert.NotNull(Pictures.Decode(File.ReadAllBytes(Directory.GetFiles(Files.Place("shared")).Single())));
        Assert.Equal((diamonds + 10, true), (PlayerInfo.diamonds, OnTop<CommonRewardPopupUI>() != null));
        // Closes the reward, because Share looks for its button on a preview that lies on top.
        Lobby.GoBack();
        Share("CopyWords");
        Assert.Contains("无尽模式", Renderer.Device.Clipboard);
        // The settings are fetched anew, so the zero shares left are the server's count.
        RefreshSettings();
        Wait(1);
        Assert.Equal((diamonds + 10, 0), (PlayerInfo.diamonds, Settings!.shareInfo.rewardShareTimes));

        void Share(string how)
        {
            Wait(1);
            Press("ShareButton", OnTop<SharePreviewUI>()!.Owner);
            Press(how);
            Wait(1);
        }
    }

    [Fact]
    public void A_picture_that_has_no_place_on_the_disk_is_no_silent_failure()
    {
        EnterLobby();
        // A folder that bears the picture's name makes writing the file fail.
        Directory.CreateDirectory(Files.Place("preview.jpg"));
        SharePreviewUI preview = UILobby.Show<SharePreviewUI>(Templates.Find(nameof(SharePreviewUI)))!;
        Wait(1);
        Assert.Equal((Localization.TipsShareFail, false, 1), (Tip, preview.m_ShareButton.Interactable, Errors.Count));
        Errors.Clear();
    }

    [Fact]
    public void A_code_and_a_friend_each_pay_once()
    {
        EnterLobby();
        DoTouristLogin("friend");
        Wait(1);
        PlatformPhoneAuthCode("13800000001", PhoneAuthCodeReason.Register);
        Wait(1);
        // Binding needs the code that was sent by the request before it, hence the wait between
        // them.
        PlatformBind("friend", "13800000001", AccountTests.LastCode, "Sweet1bean", GameMessages.PlatformID.Tourist);
        Wait(1);
        // Read while the friend is still logged in; afterwards LoginInfo belongs to the other
        // account.
        string friend = LoginInfo!.accountName;
        DoTouristLogin("lobby");
        Wait(1);
        EnterLobby();
        int diamonds = PlayerInfo!.diamonds;

        Press("MenuButton");
        Press("InviteEntry");
        Press("Copy");
        Assert.Equal($"{Servers.Address}/invite?{LocalDataCenter.MyRoleID}", Renderer.Device.Clipboard);
        ShareUI page = OnTop<ShareUI>()!;
        // A strange name and a friend of level 1 earn nothing, level 2 earns 20, and the same
        // friend again leaves the sum at 20.
        foreach ((string name, int level, int earned) in new[] { ("别人", 2, 0), (friend, 1, 0), (friend, 2, 20), (friend, 2, 20) })
        {
            // Even the row with the strange name raises the friend's level, so there the name
            // alone is to blame.
            Servers.World.Players.Single(player => player.info.publicInfo.name == friend).info.publicInfo.levelInfo.level = level;
            // The form can still be open from the round before.
            if (OnTop<ReGetShareRewardUI>() == null) Press("ClaimFriend");
            ReGetShareRewardUI form = OnTop<ReGetShareRewardUI>()!;
            (form.m_OtherAccountName.Value, form.m_OtherPhone.Value) = (name, "13800000001");
            Press("Claim");
            Wait(1);
            Assert.Equal((diamonds + earned, $"{earned}/60"), (PlayerInfo.diamonds, page.m_NowShareInfo.Value));
        }
        Lobby.GoBack();

        Press("CodeTab");
        foreach (string code in (string[])["wrong", "candy666", "CANDY666"])
        {
            page.m_ExchangeCodeLink.Value = code;
            Press("Redeem");
            Wait(1);
            if (OnTop<CommonRewardPopupUI>() != null) Lobby.GoBack();
        }
        // The friend brought 20 and the three codes 66 together, so the second spelling of the
        // same code pays nothing.
        Assert.Equal((diamonds + 86, page), (PlayerInfo.diamonds, OnTop<ShareUI>()));
    }
}
