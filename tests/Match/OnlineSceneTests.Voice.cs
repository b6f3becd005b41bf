/*
 * Plays voice in a match from both ends. In single mode a clip is compressed, cut into pieces and
 * played once it is whole; in team mode an encoded message goes through the voice service.
 * OpenWithVoice prepares microphone, permission, names and enough time, Speak takes the part of
 * the own player and collects what the link was given, and Hear plays the server that passes on
 * the pieces of others. What Speak returns can be fed to Hear, as the team's test does.
 */
using Engine;
using Game;
using GameMessages;
using GameVoice;

namespace Tests;

// Speaking in a match, in both ways.
public partial class OnlineSceneTests
{
    /// <summary>
    /// A third snake, which OpenWithVoice puts into the own team 1, while c_Other is in team 2. The
    /// number equals c_Other + 1, so the two must not be used for different snakes in one test.
    /// </summary>
    const uint c_Mate = 2000002;

    InGameVoicePanel OpenWithVoice(GamePlayMode mode, string scene)
    {
        // Microphone and permission are set before the scene opens, so the panel finds both when
        // it starts.
        Device.Microphone = new RecordedVoice();
        PermissionListener.Instance!.SetAudioPermissionGranted(1);
        Open(mode, scene: scene);
        SetTimeLeft(100);
        Tell(new RpcNameSync { names = [Name(Own, 1), Name(c_Mate, 1), Name(c_Other, 2)] });
        return Assert.Single(Lobby.Owner.GetAllBelow<InGameVoicePanel>());
    }

    /// <summary>
    /// Moves the match's whole time by the difference between the wanted and the present rest. The
    /// cast drops the fraction, so with 57.6 seconds left a wish for 5 gives 5.6.
    /// </summary>
    static void SetTimeLeft(int seconds) => GameRuntimeMP.SceneInitialize!.timeLeft += seconds - (int)InGameScene.Inst!.TimeLeft;

    /// <summary>Asks for the floor and gets it, pays, speaks and gives it back; answers what was sent between.</summary>
    CmdVoiceChat[] Speak(InGameVoicePanel panel, int seconds)
    {
        // Kept to check the price of one turn, which is 20 gold.
        int gold = LocalPlayerDatabase.PlayerInfo!.gold;
        panel.m_RecordButton.Get<Button>()!.Clicked.Raise();
        // Single also rules out an earlier request. As the link's list is not emptied, Speak can
        // be called once per test.
        Assert.Equal(seconds, m_Link.Sent.OfType<CmdWantVoiceChat>().Single().durationSec);
        Tell(new RpcWantVoiceChat { isAllow = true }, new RpcVoiceChatStatus { roldID = Own });
        // For 5 seconds of speech this waits 8.5, and the floor must still be held; it has to be
        // given back within the next 3 seconds.
        Wait(2 * seconds - 1.5);
        Assert.Empty(m_Link.Sent.OfType<CmdEndVoiceChat>());
        Until("the floor is given back", () => m_Link.Sent.OfType<CmdEndVoiceChat>().Any(), 3);
        Assert.Equal(gold - 20, LocalPlayerDatabase.PlayerInfo.gold);
        return [.. m_Link.Sent.OfType<CmdVoiceChat>()];
    }

    /// <summary>Whether the panel shows the speaker.</summary>
    bool Hear(InGameVoicePanel panel, uint speaker, uint sender, params CmdVoiceChat[] pieces)
    {
        // The empty status clears the floor first, so that a speaker who had it already begins a
        // new turn. Speaker and sender are separate, which lets a test send pieces from someone
        // without the floor.
        Tell(new RpcVoiceChatStatus(), new RpcVoiceChatStatus { roldID = speaker });
        Tell([.. pieces.Select(piece => new RpcVoiceData { id = sender, seq = piece.seq, end = piece.end, data = piece.data })]);
        Wait(.2);
        return panel.m_PlaybackPane.Active;
    }

    /// <summary>
    /// 40960 bytes is the most that one piece holds. One byte more makes a second piece of length
    /// 1, and the mark for the end moves to that one.
    /// </summary>
    [Theory]
    [InlineData(40960, new[] { 40960 })]
    [InlineData(40961, new[] { 40960, 1 })]
    public void A_clip_travels_in_pieces_of_which_the_last_says_so(int size, int[] pieces) => Assert.Equal(
        pieces.Select((length, seq) => (seq, length, seq == pieces.Length - 1)),
        InGameVoiceChatUI.Split(Own, new byte[size]).Select(static piece => (piece.seq, piece.data.Length, piece.end)));

    [Fact]
    public void A_clip_is_played_only_whole_from_who_has_the_floor_and_not_once_they_are_silenced()
    {
        InGameVoicePanel panel = OpenWithVoice(GamePlayMode.SINGLE, "Game");
        // Nobody has asked for the floor: the microphone stays off.
        Tell(new RpcWantVoiceChat { isAllow = true }, new RpcVoiceChatStatus { roldID = Own });
        // Longer than the 5 seconds of a clip, so a recording that had been started would have
        // sent something by now.
        Wait(7);
        Assert.Empty(m_Link.Sent.OfType<CmdVoiceChat>());
        Tell(new RpcVoiceChatStatus());
        // The pieces, joined in the order they were sent, must give one block that can be
        // unpacked.
        Assert.NotNull(VoiceData.Decompress([.. Speak(panel, 5).SelectMany(static piece => piece.data)]));
        // Random bytes hardly shrink, so 55,120 of them still exceed 40960 after packing and make
        // two pieces. The fixed seed keeps the clip the same in each run.
        byte[] noise = new byte[55_120];
        new Random(1).NextBytes(noise);
        CmdVoiceChat[] clip = [.. InGameVoiceChatUI.Split(c_Other, QuickLZ.Compress(noise))];
        // Three clips that must not come up: sent by someone without the floor, only the last of
        // two pieces, and a first piece that claims to be the last and so holds half the data.
        Assert.False(Hear(panel, c_Mate, c_Other, clip));
        Assert.False(Hear(panel, c_Other, c_Other, clip[1]));
        Assert.False(Hear(panel, c_Other, c_Other, new CmdVoiceChat { end = true, data = clip[0].data }));
        Assert.True(Hear(panel, c_Other, c_Other, clip));
        SoundSource source = panel.Owner.Get<SoundSource>()!;
        Assert.Equal(($"蛇{c_Other}", true), (panel.m_SpeakerName.Value, source.Playing));

        panel.m_MuteState.Owner.Get<Button>()!.Clicked.Raise();
        Assert.True(source.Mute);
        Wait(5);
        // Muted, the speaker is still shown, but a new clip is not even started. The clip before
        // was only silenced and went on playing.
        Assert.Equal((true, false), (Hear(panel, c_Other, c_Other, clip), source.Playing));
        // Who plays without any sound only sees who speaks, unless they ask for the voice.
        GameSettings.Inst.MusicEnable = GameSettings.Inst.SoundEnable = false;
        Wait(5);
        Assert.Equal((true, false), (Hear(panel, c_Mate, c_Mate, clip), source.Playing));
        panel.m_MuteState.Owner.Get<Button>()!.Clicked.Raise();
        Wait(5);
        Assert.Equal((true, true), (Hear(panel, c_Mate, c_Mate, clip), source.Playing));
        Wait(5);
        Tell(new RpcVoiceChatStatus());
        // Less time than a clip needs, so the button answers with a tip instead of a request.
        SetTimeLeft(5);
        panel.m_RecordButton.Get<Button>()!.Clicked.Raise();
        Assert.Equal("快结束了，这句来不及说啦", Tip);
        GameSettings.Inst.VoiceChatStatus = false;
        // With voice chat switched off neither the speaker nor the own button is shown. A last
        // piece without any data, as below, still brings the speaker up.
        Assert.Equal((false, false), (Hear(panel, c_Mate, c_Mate, clip), panel.m_RecordButton.Active));
        Assert.True(Hear(panel, c_Mate, c_Mate, new CmdVoiceChat { end = true, data = [] }));
    }

    [Fact]
    public void In_a_team_a_message_is_heard_by_mates_and_only_seen_by_the_others()
    {
        InGameVoicePanel panel = OpenWithVoice(GamePlayMode.TEAM, "Team");
        CmdVoiceChat[] message = Speak(panel, 3);
        // Three seconds of speech make two pieces, numbered from 0, and only the second ends the
        // message.
        Assert.Equal([(0, false), (1, true)], message.Select(static piece => (piece.seq, piece.end)));
        IGameVoiceMessageService service = GameVoiceService.Messages!;
        // The speaker of team 2 is shown, but the service must not play the message.
        Assert.Equal((true, false), (Hear(panel, c_Other, c_Other, message), service.isPlaying));
        Wait(3);
        // Neither a name that leads out of its folder nor two bytes that hold no message may bring
        // up a speaker.
        Assert.False(Hear(panel, c_Mate, c_Mate, new CmdVoiceChat { data = InGameVoiceMessageUI.EncodeVoiceMessageData(2, "../route") }));
        Assert.False(Hear(panel, c_Mate, c_Mate, new CmdVoiceChat { data = [1, 2] }));
        // An invented mate's lies beside those that players have recorded.
        Assert.Equal((true, true), (Hear(panel, c_Mate, c_Mate, new CmdVoiceChat
        {
            data = InGameVoiceMessageUI.EncodeVoiceMessageData(3, $"{Backend.BotVoices.Message}{c_Mate}")
        }), service.isPlaying));
        // The next message must find the service idle, or its playing could be mistaken for that
        // of this one.
        Until("it was heard", () => !service.isPlaying, 7);
        Assert.Equal((true, true), (Hear(panel, c_Mate, c_Mate, message), service.isPlaying));
        // Switched off in the middle of a message: the service has to stop and not merely refuse
        // the next one.
        GameSettings.Inst.VoiceChatStatus = false;
        Step(2);
        Assert.Equal((false, false), (panel.Running, service.isPlaying));
    }
}
