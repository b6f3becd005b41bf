/*
 * Holds the officers' dialogs: one decides about applicants, one sets whether joining needs a
 * review, and one rewrites the notice. Each starts from what LocalPlayerDatabase holds and sends
 * the player's change to the servers. The list of applicants also follows news that comes in while
 * it is open, without moving the rows already there.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Those who wait to be let in.</summary>
public class UnionReviewUI : UIEventListener, IExample
{
    public UnionReviewItem m_UnionReviewItemTemp;
    public SceneObject m_Content, m_Nobody;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref GameMsgUdpService.OnEventCallback, news =>
        {
            if (news.moduleID == GameMsgUdpService.GuildChanged) RefreshUnionReviewList(Opening.Guard(AddNewcomers));
        });
        Load();
    }

    void Load()
    {
        m_Content.Fill(m_UnionReviewItemTemp, 0);
        // Until the answer is in, nobody knows whether the list is empty.
        m_Nobody.SetActive(false);
        RefreshUnionReviewList(Opening.Guard(AddNewcomers));
    }

    /// <summary>Below the others, which the player may be about to press. Who has been decided about goes by themselves.</summary>
    void AddNewcomers()
    {
        List<uint> listed = m_Content.GetAllBelow<UnionReviewItem>().ConvertAll(static row => row.m_Person.m_RoleID);
        ReviewPlayerInfo[] applicants = UnionReviewList?.reviewList ?? [];
        // Refills only if someone has no row yet. With rows 7, 9 and an answer of 12, 9, 7 the
        // places are last, 1, 0, which gives 7, 9, 12. OrderBy is stable, so several newcomers
        // keep the servers' order.
        if (Array.Exists(applicants, each => PlaceOf(each) == int.MaxValue))
            m_Content.Fill(m_UnionReviewItemTemp, applicants.OrderBy(PlaceOf), static (row, applicant) => row.SetInfo(applicant));
        ShowIfEmpty();

        int PlaceOf(ReviewPlayerInfo applicant) => listed.IndexOf(applicant.playerInfo.roleID) is >= 0 and var place ? place : int.MaxValue;
    }

    public void Decide(UnionReviewItem item, uint playerID, int status) =>
        Opening.OnceForPlayer(new HttpRequestUnionReviewStatus { playerID = playerID, status = status }, _ =>
    {
        // A refill may have given this row to another applicant while the request was under way,
        // and that one must stay.
        if (item.m_Person.m_RoleID == playerID) DeleteReviewItem(item);
        RefreshPlayerUnionInfo(0);
        RefreshUnionMembers();
    });

    void IExample.ShowExample() => Opening.Send(new HttpRequestUnionNeedReview { needReview = 1 }, _ => Load());

    /// <summary>
    /// The row is hidden, not destroyed, and ShowIfEmpty has to wait for that because it counts
    /// active rows.
    /// </summary>
    void DeleteReviewItem(UnionReviewItem item) => item.Owner.ScaleTo(Vector3.Zero, .2f).OnComplete(() =>
    {
        item.Owner.SetActive(false);
        ShowIfEmpty();
    });

    void ShowIfEmpty() => m_Nobody.SetActive(!m_Content.Children.Any(static row => row.ActiveSelf));
}

public class UnionReviewItem : Component
{
    public HeadItem m_Person;

    public void SetInfo(ReviewPlayerInfo applicant)
    {
        // A row that is used again may still be shrinking or be left at scale zero. The tween has
        // to stop first, or it would go on shrinking the new applicant.
        Owner.KillTweens();
        Owner.Scale = Vector3.One;
        m_Person.SetInfo(applicant.playerInfo, applicant.grade);
    }

    /// <summary>1 accepts, 0 refuses.</summary>
    public void Decide(int status) => Owner.GetAbove<UnionReviewUI>()!.Decide(this, m_Person.m_RoleID, status);
}

/// <summary>Whether joining needs a review. The servers hear of it when the dialog closes.</summary>
public class UnionSettingUI : UIEventListener
{
    public Toggle m_NeedReviewToggle;

    static bool NeedsReview => PlayerUnionInfo?.unionPublicinfo?.needReview is not (null or 0);

    public override void OnEnterUI(int param) => m_NeedReviewToggle.SetSilently(NeedsReview);

    public override void OnExitUI()
    {
        // Nothing is sent if the toggle agrees with the record, or if the player has lost the
        // guild while the dialog was open.
        if (LocalDataCenter.InUnion && m_NeedReviewToggle.IsOn != NeedsReview) RequestUnionNeedReview(m_NeedReviewToggle.IsOn);
    }
}

public class ChangeUnionNoticeUI : UIEventListener
{
    public InputField m_UnionNoticeField;

    static string Notice => PlayerUnionInfo?.unionPublicinfo?.notice ?? "";

    public override void OnEnterUI(int param) => m_UnionNoticeField.Value = Notice;

    public void OnClickConfirm()
    {
        string notice = m_UnionNoticeField.Value.Trim();
        // Text that equals the known notice after trimming needs no request. Otherwise the dialog
        // closes only once the answer is in, so the text stays in the field until then.
        if (notice == Notice) Close();
        else Opening.OnceForPlayer(new HttpRequestChangeUnionNotice { unionNotice = notice }, _ =>
        {
            Debugger.Log("ChangeUnionNotice Success");
            RefreshPlayerUnionInfo(0);
            Close();
        });
    }

    void Close() => Owner.Get<UIPopup>()?.GoBack();
}
