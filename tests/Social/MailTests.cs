/*
 * Plays through the mail page against the simulated servers: reading, collecting a gift, deleting,
 * running out and the arrival of new mail. Tests go through OpenMail, which waits for the list,
 * and mostly through Read, which opens one mail by its title. Some then call the page's handlers
 * directly, to act twice or to leave before an answer is in. What they compare are the titles on
 * screen, the diamonds and the mails that remain.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player reads, collects and deletes mail.</summary>
public class MailTests : PlayingTest
{
    /// <summary>
    /// The request that the deletion test has refused, so that the gift cannot be collected.
    /// </summary>
    const int c_ChangeStatus = 30122;

    static MailListUI List => Scenes.GetAll<MailListUI>()[0];
    /// <summary>
    /// Titles as the rows show them, so a long one is cut and ends in dots, like the first in the
    /// list.
    /// </summary>
    static string[] Titles => [.. List.Owner.GetAllBelow<MailEntry>().Select(static entry => entry.m_Title.Value)];

    [Fact]
    public void A_gift_is_read_collected_once_and_deleted_for_good()
    {
        OpenMail();
        Assert.Equal(["维护结束，谢谢...", "赛季奖励", "欢迎来到糖果乐园", "公会周报", "排行榜来了", "每周好礼"], Titles);
        int before = Diamonds;
        MailEntry entry = Read("赛季奖励");
        Assert.Contains("上个赛季", List.m_MailContent.m_MailContent.Value);
        Assert.True(entry.m_RedPoint.Active);

        // Twice within one frame: a second request would be refused, and logged.
        List.m_MailContent.OnCollectButtonClick();
        List.m_MailContent.OnCollectButtonClick();
        Until("the reward is shown", static () => CommonRewardPopupUI.Inst?.AllItems.Count == 4);
        // The second click must have sent nothing, as its refusal would stand here as the last
        // error.
        Assert.False(GameHttpManager.Inst!.LastError.IsError);
        Press("OK");
        Assert.Equal((before + 80, false, false), (Diamonds, List.m_MailContent.m_CollectButton.Interactable, entry.m_RedPoint.Active));

        Wait(.5);
        List.m_MailContent.OnDeleteButtonClick();
        // A second call must not hit the mail that moves up: five of six are left after the
        // restart.
        List.m_MailContent.OnDeleteButtonClick();
        Until("the next one is open", static () => List.m_MailContent.m_Title.Value == "欢迎来到糖果乐园");
        Restart();
        OpenMail();
        Assert.Equal((5, false), (Titles.Length, Titles.Contains("赛季奖励")));
        Assert.Equal(before + 80, Diamonds);
    }

    [Fact]
    public void Deleting_collects_first_and_keeps_the_mail_when_that_fails()
    {
        OpenMail();
        int before = Diamonds;
        Read("赛季奖励");
        Refuse(c_ChangeStatus);
        Press("DeleteButton");
        Press("Yes");
        Wait(1);
        // The refused collecting stops the deletion as well: no diamonds are paid and all six
        // mails stay, so the gift is not lost.
        Assert.Equal((before, 6), (Diamonds, Titles.Length));

        Servers.Faults.Clear();
        Press("DeleteButton");
        Press("Yes");
        Until("it is gone", static () => Titles.Length == 5);
        Assert.Equal(before + 80, Diamonds);
    }

    [Fact]
    public void What_was_collected_is_shown_even_when_the_page_is_closed_meanwhile()
    {
        OpenMail();
        Read("赛季奖励");
        List.m_MailContent.OnCollectButtonClick();
        // Leaves the page before the answer is in, so the popup must not depend on the page that
        // asked for it.
        Lobby.GoBack();
        Until("the reward is shown", static () => Lobby.CurrentPopup()?.Owner.Get<CommonRewardPopupUI>()?.AllItems.Count == 4);
    }

    [Fact]
    public void A_mail_that_is_deleted_with_its_gift_goes_although_the_player_is_led_home()
    {
        OpenMail();
        Read("赛季奖励");
        List.m_MailContent.OnDeleteButtonClick();
        Top<UIMessageBox>().OnConfirm();
        // The player goes home right after confirming, while collecting and deleting are still
        // under way. Both have to finish without the mail page.
        Lobby.GoHome(false);
        UntilToldAtHome(Account.Diamonds, Account.Gold, Account.CapsuleTicket);
        Assert.DoesNotContain(Me.mails, static mail => mail.title == "赛季奖励");
    }

    [Fact]
    public void A_mail_goes_when_its_time_is_up()
    {
        OpenMail();
        MailInfo mail = List.Mails[1];
        mail.expireTime = UtcTimeStamp.Now + 90;
        // Minutes are rounded down: 90 seconds are shown as 1 minute.
        Assert.Equal("剩余1分钟", Read(mail.title).m_RemainTime.Value);
        UtcTimeStamp.offset += 90;
        Wait(.1);
        // Moving the clock by 90 seconds makes the mail run out. Unlike after a deletion, the next
        // mail is not opened; the empty view is shown.
        Assert.Equal((5, true), (Titles.Length, List.m_MailContent.m_Empty.Active));
        Assert.DoesNotContain(mail, LocalPlayerDatabase.AllMails);
    }

    [Fact]
    public void A_long_letter_stays_where_it_is_listed_and_read_when_another_comes()
    {
        EnterLobby();
        ChangeAccount(static me => me.Write("长信", string.Join("<br>", Enumerable.Repeat("你好", 60))));
        OpenMail();
        string[] listed = Titles;
        Read("长信");
        UIScrollRect letter = List.m_MailContent.m_ContentFrame;
        letter.ScrollToEnd();
        Wait(1);
        float place = letter.Content!.AnchoredPosition.Y;
        ChangeAccount(static me => me.Write("新信", "你好"));
        // The new mail is only on the servers at first, and the long limit leaves the client time
        // to ask for it by itself.
        Until("the next one is there", static () => Titles.Contains("新信"), 70);
        Wait(.5);
        // A place beyond 1000 proves that the letter was really scrolled; otherwise an unchanged
        // position would say nothing.
        Assert.Equal((true, place), (place > 1000, letter.Content.AnchoredPosition.Y));
        Assert.Equal(listed, Titles.Where(static title => title != "新信"));
    }

    void OpenMail()
    {
        EnterLobby();
        Press("MenuButton");
        Press("Mail");
        // The page can be open before its requests are answered, so the wait also asks for an idle
        // connection.
        Until("the mails are there", static () => Lobby.IsCurrentPage<MailUI>() && GameHttpManager.Inst!.IsIdle);
        Wait(.5);
    }

    /// <summary>
    /// Takes the title as shown in the row and throws if there is none. The returned row lets the
    /// caller check its red point or remaining time.
    /// </summary>
    MailEntry Read(string title)
    {
        MailEntry entry = List.Owner.GetAllBelow<MailEntry>().First(row => row.m_Title.Value == title);
        Press(entry.Owner);
        Wait(.2);
        return entry;
    }
}
