/*
 * Draws a member's wish and lets the player give pieces to it. SetInfo hands the continuous button
 * a limit and two callbacks: OnDonate runs for a counted press and changes only local numbers,
 * OnFinalDonate sends the total. Until that is sent, m_Wish keeps its old counts and the presses
 * are added on top when drawing.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One wish. Quick presses are counted, and sent as one gift.</summary>
public class UnionPieceDonateItem : Component
{
    public HeadItem m_Person;
    public DropItemUI m_Piece;
    public Text m_SkinName, m_PieceLable, m_PiecePro;
    public Image m_ProcessImage;
    public UIState<Offer> m_DonateBtn;
    public UIContinuousClickButton m_ContinuousButton;
    public SceneObject m_Own;

    UnionDonatePieceInfo m_Wish = new();

    Game.SkinInfo? Skin => PieceWish.SkinOf(m_Wish.pieceID);
    int Have => Skin == null ? 0 : PiecesOf(Skin.Id);
    static bool IsOverForToday => UnionDonatePieceList?.coinReachLimitTdy == 1;

    /// <summary>
    /// The order decides. A wish with 30 of 30 is Fulfilled even if the player has no such piece;
    /// having none comes before Enough; the day's limit is asked last.
    /// </summary>
    Offer Now => m_Wish switch
    {
        { getPieces: var got, totalPieces: var all } when got >= all => Offer.Fulfilled,
        _ when Have == 0 => Offer.Closed,
        { canDonate: 0 } => Offer.Enough,
        _ => IsOverForToday ? Offer.Closed : Offer.Donate,
    };

    public enum Offer { Donate, Enough, Fulfilled, Closed }

    public void SetInfo(UnionDonatePieceInfo info)
    {
        m_Wish = info;
        bool own = LocalDataCenter.IsMyRoleID(info.player.roleID);
        m_Person.SetInfo(own ? LocalDataCenter.MyHeadInfo : info.player);
        m_Piece.SetInfo(info.pieceID, 0);
        m_SkinName.Value = Skin?.Name;
        m_Own.SetActive(own);
        m_DonateBtn.m_Widget.Owner.SetActive(!own);
        m_DonateBtn.State = Now;
        // A press must fit what the player has, what the wish still takes from them and the day's
        // gifts. With 5 pieces, canDonate 3 and 28 given today, two presses pass. Without a list
        // the comparison is false, which OnDonate relies on when it uses the list unchecked.
        m_ContinuousButton.SetInfo(count => count < Math.Min(Have, m_Wish.canDonate) && UnionDonatePieceList?.givenToday < PieceWish.GiftsADay,
            OnDonate, OnFinalDonate);
        ShowCounts(m_ContinuousButton.TotalTimes);
    }

    /// <summary>
    /// The day's limit is told first, even to a player who also lacks the piece.
    /// </summary>
    public void OnGrayDonateButtonClicked() => UILobby.Current?.ShowTips(IsOverForToday ? Localization.TipsNoDonateCount : "你还没有这种碎片");

    void ShowCounts(int given)
    {
        int got = m_Wish.getPieces + given;
        m_PiecePro.Value = $"{got}/{m_Wish.totalPieces}";
        // At least 1, so that a wish with a total of 0 doesn't divide by zero.
        m_ProcessImage.FillAmount = (float)got / Math.Max(m_Wish.totalPieces, 1);
        m_PieceLable.Value = "我有 " + StringUtility.FormatAmount(Have - given);
    }

    /// <summary>All wishes share the day's gifts, so each counts at once.</summary>
    void OnDonate(int count)
    {
        UnionDonatePieceList!.givenToday++;
        // An unknown skin counts as quality 0, which PieceWish turns into 100 coins and 1
        // liveness; quality 3 gives 200 and 2.
        int quality = Skin?.Quality ?? 0;
        UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsOnDatePieceSuccess, PieceWish.Coins(quality), PieceWish.Liveness(quality)));
        ShowCounts(count);
    }

    void OnFinalDonate(int count) => DonateUnionPiece(m_Wish.player.roleID, m_Wish.pieceDonateId, count);
}
