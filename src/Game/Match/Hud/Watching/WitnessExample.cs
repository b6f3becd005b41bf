/*
 * Feeds made-up audience messages through the local message path, so that the HUD handles them
 * without a server: twelve flower messages, then three gifts of one piece each. Its two extra
 * states open the words panel and trigger the list of players.
 */
using GameMessages;

namespace Game;

/// <summary>What a lively audience sends, told to a spectator's HUD without waiting for it.</summary>
public class WitnessExample : Component, IHudExample
{
    const uint c_Flowers = 7, c_Gifts = 8;

    string IHudExample.Match => "watch";

    /// <summary>
    /// The words panel is found even while inactive. The second state toggles, so running it with
    /// the list open closes it.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("words", () => Owner.GetBelow<InGameWordsPanel>(inactiveToo: true)?.ShowSelf()) { MadeUp = true },
        new("players", () => Owner.Parent?.GetBelow<InGameSwitchPanel>()?.OnTriggerPanel()) { MadeUp = true },
    ];

    void IExample.ShowExample()
    {
        for (int i = 0; i < 12; i++)
            GameNetManager.Inst?.LocalRpc(new RpcWitnessWords { type = BulletData.BulletType, id = c_Flowers, name = "橘子汽水", wordID = BulletData.FlowerWord });
        for (int i = 0; i < 3; i++)
            GameNetManager.Inst?.LocalRpc(new RpcWitnessWordsGift
            {
                id = c_Gifts, name = "晚风", wordID = InGameFlowerPanel.GiftWord,
                giftID = LocalResources.GiftTable[2].Id, cnt = 1
            });
    }
}
