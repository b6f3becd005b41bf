/*
 * Handles a card in a room from the click to the prize. OnCardClicked sends the card's number, and
 * OnCardOpened fills the card heads from the answer and blocks touches. A boss card then plays its
 * own effect and reloads the UI. For other cards the activity's info is refreshed first; then
 * TurnAll opens the chosen card and the rest, and Fly carries the icon to its slot before
 * RefreshUI draws the new state.
 */
using GameMessages;
using RezeDoZe;
using static Game.LocalPlayerDatabase;

namespace Game;

// A card is turned, the others show what they hid, and the prize flies to its place.
public partial class DivinationActivityUI
{
    const int c_ItemCard = 1, c_BonusCard = 2, c_BossCard = 3;
    const float c_TurnSoundDelay = .5f, c_BossSeconds = .8f, c_FlightSeconds = .65f;

    public AudioItem m_CardOpenSound, m_CardOpenBossSound, m_GetAwardSound;

    /// <param name="id">From 1.</param>
    public void OnCardClicked(int id)
    {
        // A card that is already open does nothing. Another one comes to the front in any state,
        // but is sent only in NORMAL or REVIVED.
        if (id == m_RoomInfo.cardOpenID) return;
        SiblingOrder.SetAsLastSibling(Room.m_Cards[id - 1].Owner);
        if (m_RoomInfo.state is DivinationState.NORMAL or DivinationState.REVIVED)
            Send(new HttpRequestDivinationActivityOpenCard { cardID = id }, answer => OnCardOpened(id - 1, answer.cardItem ?? []));
    }

    public void RefreshCardHeadUI(int index, DivinationCardItemInfo info, bool isSelected)
    {
        UI_CardHead head = Room.m_Cards[index].m_Head;
        DropItem? item = LocalResources.DropItemTable.Find(info.awards?.itemID ?? 0);
        head.m_SelectMark.SetActive(isSelected);
        head.Show(info.type == c_BossCard ? DivinationEnumCardHeadState.Boss : DivinationEnumCardHeadState.Item);
        (head.m_Name.Value, head.m_Count.Value, head.m_AwardIcon.Sprite) = info switch
        {
            { type: c_BonusCard, buff: { } buff } => (Localization.DivinationBuffStr, $"+{Percent(buff.value)}%", IconOf(buff.type)),
            { type: c_ItemCard, awards: { } prize } => (item?.Name, $"x{prize.itemCount}", IconOf(item)),
            _ => ("", "", null),
        };
        head.m_AwardIcon.Enabled = head.m_AwardIcon.Sprite != null;
    }

    void OnCardOpened(int chosen, DivinationCardItemInfo[] cards)
    {
        MainUITouchable(false);
        if (cards.ElementAtOrDefault(chosen) is not { } turned)
        {
            ReLoadUI();
            return;
        }
        // Indices count from 0 and cardOpenID from 1, hence the i + 1. The card that was open
        // before keeps its head, and the shorter of the two lists sets the end.
        for (int i = 0; i < Math.Min(cards.Length, Room.m_Cards.Length); i++)
            if (i + 1 != m_RoomInfo.cardOpenID) RefreshCardHeadUI(i, cards[i], i == chosen);
        UI_CardItem card = Room.m_Cards[chosen];
        if (turned.type != c_BossCard)
        {
            // The cards turn from within the refresh's callback, so Fly looks up the prize in
            // Prizes only after that.
            RefreshDivinationActivityInfo(Opening.Guard(() => TurnAll(card, turned)), Opening.Guard(ReLoadUI));
            return;
        }
        PlayLater(c_TurnSoundDelay, m_CardOpenBossSound);
        card.Turn("Open", () =>
        {
            card.m_CardOpenBossFX.SetActive(true);
            Opening.After(c_BossSeconds, ReLoadUI);
        });
    }

    void TurnAll(UI_CardItem chosen, DivinationCardItemInfo prize)
    {
        PlayLater(c_TurnSoundDelay, m_CardOpenSound);
        chosen.Turn("Open", () =>
        {
            chosen.m_CardOpenFX.SetActive(true);
            UI_CardItem[] others = Array.FindAll(Room.m_Cards, static card => !card.IsFaceUp);
            // Only the first of the other cards carries the follow-up, so the prize flies once
            // however many cards turn.
            foreach (UI_CardItem card in others) card.Turn("Open02", Opening.Guard(card == others[0] ? () => Fly(chosen.m_Head.m_AwardIcon, prize) : null));
        });
    }

    void Fly(Image from, DivinationCardItemInfo prize)
    {
        bool isBonus = prize.type == c_BonusCard;
        // The prize's place is held within the slots there are: with 6 slots, place 8 becomes slot
        // 5, and a prize that isn't found (-1) goes to slot 0.
        int slot = Math.Clamp(Array.FindIndex(Prizes, kept => kept.itemID == prize.awards?.itemID), 0, Room.m_AwardList.Length - 1);
        SceneObject target = !isBonus ? Room.m_AwardList[slot].Owner
            : (prize.buff?.type == DivinationBuffType.Coin ? Room.m_Buff01 : Room.m_Buff02).m_Icon.Owner;
        // A single image takes over the icon's sprite and position while the icon itself is
        // hidden, so the icon seems to leave the card.
        SceneObject flier = Room.m_PicLoader.Owner;
        (Room.m_PicLoader.Sprite, flier.Position, from.Enabled) = (from.Sprite, from.Owner.Position, false);
        flier.SetActive(true);
        flier.MoveWorldTo(target.Position, c_FlightSeconds).Ease(Ease.InBack).OnComplete(Opening.Guard(() =>
        {
            Burst(isBonus ? Room.m_GetBuffLoader : Room.m_GetFXLoader, target);
            SoundManager.PlayOnce(m_GetAwardSound);
            RefreshUI(playEnter: true);
        }).Invoke);
    }
}
