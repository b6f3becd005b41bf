/*
 * Opens the list of won items and fills it from one of three requests, chosen by the kind of draw.
 * The popup shows first, and the items follow with the servers' answer.
 */
using GameMessages;

namespace Game;

public enum AwardRequestType { NationalDayPuzzle, Aniversary3LuckyDraw, Aniversary4LuckyDraw }

/// <summary>What the player has won with the jigsaw, or on one of the boards of prizes.</summary>
public class NationalDayActivityAwardInfoUI : WonItemsUI, IExample
{
    /// <summary>
    /// Null if the popup couldn't be opened; then nothing is asked for.
    /// </summary>
    public static NationalDayActivityAwardInfoUI? ShowWithData(NationalDayActivityAwardInfoUI template, AwardRequestType type, int activityType,
        VoidCallback? callback)
    {
        NationalDayActivityAwardInfoUI? popup = Open(template, callback);
        popup?.Request(type, activityType);
        return popup;
    }

    /// <summary>
    /// The jigsaw has just one list, so activityType is ignored for it. Both boards send it along
    /// to tell whose prizes are meant. A type that is neither of the first two is asked for as
    /// Aniversary4LuckyDraw.
    /// </summary>
    void Request(AwardRequestType type, int activityType)
    {
        if (type == AwardRequestType.NationalDayPuzzle) Opening.Send(new HttpRequestNationalDayMyPuzzleAwards(), answer => SetData(answer.items));
        else if (type == AwardRequestType.Aniversary3LuckyDraw)
            Opening.Send(new HttpRequestAniversaryAwardList { activityType = activityType }, answer => SetData(answer.items));
        else Opening.Send(new HttpRequestAniversary4AwardList { activityType = activityType }, answer => SetData(answer.items));
    }

    void IExample.ShowExample() => Request(AwardRequestType.Aniversary3LuckyDraw, Aniversary3LuckyDrawUI.OfSeasonPass);
}
