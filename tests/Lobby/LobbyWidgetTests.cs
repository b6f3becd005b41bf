/*
 * Checks single widgets of the lobby without starting the lobby itself. Each test builds a few
 * scene objects under Root, hands them to a component, adds it to the scene, then calls the
 * component directly and reads back texts, flags or which children are active. Step lets frames
 * pass where a widget needs time to settle. Player data that a widget reads comes from the static
 * LocalPlayerDatabase, so a test fills what it needs there before it calls the widget.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The lobby's parts by themselves.</summary>
public class LobbyWidgetTests : GameTest
{
    [Fact]
    public void Backgrounds_lead_back_to_the_one_before_and_then_to_the_lobbys_own()
    {
        ChangeBackGround backgrounds = MakeBackgrounds();
        // Select is lazy and Join pulls one item at a time, so each change runs just before its
        // background is read. 1 and 2 are shown; 19 leaves 2 standing and adds no step to the way
        // back, for the first return leads to 1 and the second to 0, which was active from the
        // start.
        Assert.Equal("1 2 2 1 0", string.Join(' ', new Action[]
        {
            () => backgrounds.ChangeResidentBackGround(1, true),
            () => backgrounds.ChangeResidentBackGround(2, true),
            // There is none.
            () => backgrounds.ChangeResidentBackGround(19, true),
            () => backgrounds.ReturnLastResidentBackGround(true),
            () => backgrounds.ReturnLastResidentBackGround(true),
        }.Select(change =>
        {
            change();
            return Assert.Single(backgrounds.m_Residents!.Children, static background => background.ActiveSelf).Name;
        })));
    }

    [Fact]
    public void Nothing_is_seen_between_two_backgrounds_that_change_places()
    {
        ChangeBackGround backgrounds = MakeBackgrounds();
        foreach (int next in new[] { 2, 1, 2, 0 })
        {
            backgrounds.ChangeResidentBackGround(next, false);
            for (int frame = 0; frame < 30; frame++)
            {
                // Two may be active while they change places, hence Contains and not Single. One
                // of them must be fully opaque, also before the first Step, or what lies behind
                // would shine through.
                Assert.Contains(backgrounds.m_Residents!.Children, static background => background.ActiveSelf && background.Get<CanvasGroup>()!.Alpha == 1);
                Step();
            }
            // Thirty frames are the limit for a change: by then the former background has to be
            // inactive.
            Assert.Equal($"{next}", Assert.Single(backgrounds.m_Residents!.Children, static background => background.ActiveSelf).Name);
        }
    }

    /// <summary>
    /// Each background is named after its index, so a test can compare names with the numbers it
    /// passed. Only 0 is active when the component joins the scene.
    /// </summary>
    ChangeBackGround MakeBackgrounds()
    {
        SceneObject residents = new("Residents", Root);
        ChangeBackGround backgrounds = new() { m_Residents = residents };
        for (int i = 0; i < 3; i++) backgrounds.m_ResidentBackGrounds.Add(new SceneObject($"{i}", residents).Add<CanvasGroup>().Owner);
        foreach (SceneObject hidden in residents.Children.Skip(1)) hidden.SetActive(false);
        new SceneObject("Backgrounds", Root).Add(backgrounds);
        return backgrounds;
    }

    [Fact]
    public void Entries_that_have_no_room_in_the_menu_stand_in_its_next_row()
    {
        LobbyMenu menu = new() { m_Group1 = new("First", Root), m_NextGroup = new("Next", Root) };
        // The first row keeps four of the six, and the other two move to the next.
        for (int i = 0; i < 6; i++) _ = new SceneObject($"{i}", menu.m_Group1);
        new SceneObject("Menu", Root).Add(menu);
        Step(10);
        Assert.Equal((4, 2), (menu.m_Group1.Children.Count, menu.m_NextGroup.Children.Count));

        // A hidden entry takes up no room, so after the refresh only one entry is left in the next
        // row.
        menu.m_Group1.Children[0].SetActive(false);
        ModuleStatusTip.OnModuleStatusRefreshed.Raise();
        Step(10);
        Assert.Single(menu.m_NextGroup.Children);
    }

    [Theory]
    [InlineData(43105, "5", "", false)]
    [InlineData(43203, "", "3", false)]
    [InlineData(43200, "", "", true)]
    public void Frames_of_heads_tell_the_level_that_they_are_given_for(int frame, string charm, string gifts, bool plain)
    {
        SceneObject head = new("Head", Root), ring = new("Ring", Root);
        ShowVipInfo marks = new()
        {
            m_Icon = head.Add<RawImage>(), m_DefaultK = ring.Add<Image>().Owner,
            m_VipK = Templates.Find("HeadFrame")!.Get<VipKuang>()!
        };
        new SceneObject("Marks", Root).Add(marks);
        // Another frame comes first, so that the second call also has to clear what the first
        // left, such as a charm level under a frame for gifts.
        marks.SetIconBox(43101);
        marks.SetIconBox(frame);
        // In these cases the level is the frame's last digit: 43105 gives charm 5, 43203 gives
        // gifts 3. 43200 has neither, and only then is the default ring enabled.
        Assert.Equal((charm, gifts, plain), (Shown(marks.m_VipK_Inst!.m_CharmLevelTxt), Shown(marks.m_VipK_Inst.m_GiftsLevelTxt), ring.Get<Image>()!.Enabled));

        static string Shown(Text text) => text.Owner.Active ? text.Value : "";
    }

    [Fact]
    public void Marks_at_a_head_tell_what_two_players_are_to_each_other()
    {
        const uint Other = 1000007;
        LocalPlayerDatabase.LoginInfo = new HttpResponseLogin { roleID = 1000001 };
        // The other player is friend, followed and partner at once, so the flags have to be chosen
        // between.
        LocalPlayerDatabase.Follows = new HttpResponseFollowList { friendIDs = [Other], subscribeIDs = [Other], CPID = Other };
        ShowVipInfo marks = new() { m_Icon = new SceneObject("Head", Root).Add<RawImage>() };
        new SceneObject("Marks", Root).Add(marks);
        marks.SetHeadInfo(Other, new PlayerPublicInfo { reservedParams = new int[8] });
        // Friends are only marked in the lobby; a partner is not marked as followed too.
        Assert.Equal((false, true, false), (marks.m_FriendFlag is { Active: true },
            marks.m_CPFlag is { Active: true }, marks.m_SubscribeFlag is { Active: true }));
        // The same marks now serve the player's own head, and the partner's flag has to go out
        // again.
        marks.SetHeadInfo(1000001, new PlayerPublicInfo { reservedParams = new int[8] });
        Assert.False(marks.m_CPFlag!.Active);
    }

    [Theory]
    [InlineData(-1, "", "5级开放段位", "")]
    [InlineData(0, "青铜三段", "", "")]
    [InlineData(200, "糖果之王", "", "98")]
    public void A_badge_shows_the_grade_its_stars_or_when_there_will_be_one(int grade, string name, string locked, string count)
    {
        // The 5 in the locked text comes from this setting. Grade -1 stands for having no grade
        // yet.
        LocalPlayerDatabase.Settings = new HttpResponseSettings { gradeUnlockLevel = 5, isNewGrade = true };
        GradeItem badge = Templates.Make<GradeItem>("GradeBadge", Root)!;
        badge.m_GradeName = new SceneObject("Name", Root).Add<Text>();
        badge.SetGrade(grade, false);
        // A part that is hidden and one that was never made both read as empty. At grade 200 the
        // badge shows a count of 98 beside the name, while grade 0 shows none.
        Assert.Equal((name, locked, count), (badge.m_GradeName.Enabled ? badge.m_GradeName.Value : "",
            badge.m_Locked is { Active: true } ? badge.m_Locked.GetBelow<Text>()!.Value : "",
            badge.m_CountText is { Owner.Active: true } ? badge.m_CountText.Value : ""));
    }
}
