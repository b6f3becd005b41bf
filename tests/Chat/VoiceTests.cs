/*
 * Follows recorded sound through the whole game: from a scripted microphone through amplifying,
 * compressing and uploading to playing it, in chat messages and in the greeting of a player's own
 * page. The constructor puts in the microphone, enters the lobby and grants the audio permission,
 * so a test starts ready to record. Chat tests open a channel, switch the input pane to voice and
 * then call Speak; greeting tests press the buttons of the recording popup. Faults are brought in
 * through the microphone's Refuses and IsSilent, through refused uploads and through clips that
 * don't exist.
 */
using System.Runtime.InteropServices;
using Backend;
using Engine;
using Game;
using GameMessages;
using GameVoice;

namespace Tests;

/// <summary>Voices from the microphone, through the servers' storage, to the loudspeaker.</summary>
public class VoiceTests : ChatTest
{
    /// <summary>
    /// Given to Refuse by the tests that need an upload to fail.
    /// </summary>
    const int c_UploadPlace = 30500;

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so a microphone that one test sets to
    /// refuse doesn't stay so for the next.
    /// </summary>
    readonly RecordedVoice m_Microphone = new();

    public VoiceTests()
    {
        Device.Microphone = m_Microphone;
        EnterLobby();
        PermissionListener.Instance!.SetAudioPermissionGranted(1);
    }

    /// <summary>
    /// Reads two bytes as one sample, in the byte order of the machine. An odd last byte would be
    /// dropped.
    /// </summary>
    static short[] Samples(byte[] data) => MemoryMarshal.Cast<byte, short>(data).ToArray();

    /// <summary>
    /// Holds the record button for the given time, then waits a second for the message to be
    /// handled. The pane must be in voice mode already, so callers press SwitchModeButton first.
    /// </summary>
    void Speak(double seconds)
    {
        Point(Window.CurrentView.m_InputPane.m_RecordButton.Owner);
        Device.Input.Left = true;
        Wait(seconds);
        Device.Input.Left = false;
        Wait(1);
    }

    /// <summary>
    /// The expected numbers fit a gain taken from the highest positive sample: 32767 / 100 turns
    /// 100 into 32767 and -50 into -16383, and -400 is cut off at -32768. In the second row the
    /// highest is only 32, which counts as noise, so even -9000 stays as it is.
    /// </summary>
    [Theory]
    [InlineData(new short[] { 100, -50, -400 }, new short[] { 32767, -16383, -32768 })]
    [InlineData(new short[] { 32, -9000 }, new short[] { 32, -9000 })]
    public void A_voice_is_brought_to_full_volume_but_noise_is_not(short[] recorded, short[] expected) =>
        Assert.Equal(expected, Samples(VoiceData.FromSamples(recorded, amplify: true)));

    [Fact]
    public void A_recorder_counts_its_seconds_delivers_once_and_gives_way_to_another()
    {
        (SoundRecoder first, SoundRecoder second) = (new SceneObject("First", Root).Add<SoundRecoder>(), new SceneObject("Second", Root).Add<SoundRecoder>());
        List<string> events = [];
        byte[] clip = [];
        first.onRecordCountDown.Add(() => events.Add($"{first.GetRemainTime()}"));
        first.StartRecord((data, seconds) =>
        {
            clip = data;
            events.Add($"{seconds} s");
        });
        // Longer than the recorder's 5 seconds, so it ends by itself and delivers. StopRecord then
        // comes too late and must not deliver again: "5 s" stands once in the events.
        Wait(6);
        first.StopRecord();
        // 55,120 bytes are 27,560 samples of two bytes. The highest has reached short.MaxValue, so
        // the clip was amplified, and the microphone has been closed.
        Assert.Equal((55_120, short.MaxValue, false), (VoiceData.Decompress(clip)!.Length, Samples(VoiceData.Decompress(clip)!).Max(), m_Microphone.IsOpen));

        first.PlayRecord(clip, true, () => events.Add("first ended"), () => events.Add("first stopped"));
        // A clip that lacks its last 9 bytes is refused with false instead of being played.
        Assert.False(second.PlayRecord(clip[..^9], true));
        // Taking over the loudspeaker must run the first recorder's stopped callback and not its
        // ended one. With timeSec 1 the second has ended within the 1.1 seconds below.
        second.PlayRecord(clip, true, () => events.Add("second ended"), timeSec: 1);
        Wait(1.1);
        // A start that is refused must call only the failure callback. The countdown handler is
        // still attached, so a count in the events after "second ended" would fail the test as
        // well.
        m_Microphone.Refuses = true;
        first.StartRecord((_, _) => events.Add("delivered"), () => events.Add("failed"));
        Wait(6);
        Assert.Equal(["4", "3", "2", "1", "0", "0", "5 s", "first stopped", "second ended", "failed"], events);
    }

    [Fact]
    public void A_greeting_is_recorded_kept_over_a_restart_and_deleted()
    {
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MySpace);
        Press("RecordBtn");
        // Without any microphone, pressing Record gives a tip; the same button must work once
        // there is one again.
        Device.Microphone = null;
        Press("Record");
        Assert.Equal(Localization.MicrophoneNotAvailble, Tip);
        Device.Microphone = m_Microphone;
        Press("Record");
        Wait(2.4);
        Press("Stop");
        Press("Audition");
        // Begins the second take directly, without another press on Record. This take is the one
        // that is kept.
        Press("Again");
        Wait(1.9);
        Press("Stop");
        Press("Keep");
        Until("it is kept", static () => LocalPlayerDatabase.PlayerInfo!.mySpaceAudio?.timeSec == 3);

        // The widgets and the player's data are made anew after this, so the greeting that plays
        // below must have come back from the servers.
        Restart();
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MySpace);
        Press("AuditionBtn");
        AudioUI button = Scenes.Find("AuditionBtn")!.Get<AudioUI>()!;
        Until("it plays", () => button.IsPlaying, 1);
        Until("it has ended", () => !button.IsPlaying, 3.1);
        Press("RecordBtn");
        Press("DeleteBtn");
        // Deleting leaves the mySpaceAudio object in place with an empty uploadUrl, so code that
        // asks whether there is a greeting can't go by null alone.
        Until("it is gone", static () => LocalPlayerDatabase.PlayerInfo!.mySpaceAudio.uploadUrl == "");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_microphone_that_gives_nothing_is_told_of(bool refuses)
    {
        (m_Microphone.Refuses, m_Microphone.IsSilent) = (refuses, !refuses);
        OpenChat("GuildTab");
        Press("SwitchModeButton");
        Wait(.5);
        Speak(1);
        Assert.Equal(Localization.MicrophoneSilent, Tip);
        Assert.DoesNotContain(Guild.channelConversation.messagesData, static message => message.roleID == MyID);

        Lobby.GoHome(true);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MySpace);
        Press("RecordBtn");
        Press("Record");
        // After the failure the popup must go back to its first state by itself, with the Record
        // button shown again.
        Until("another try is offered", static () => Scenes.Find("Record") is { Active: true }, seconds: 4);
        Assert.Equal(Localization.MicrophoneSilent, Tip);
    }

    [Fact]
    public void Listening_to_a_greeting_is_reported_once_until_it_was_heard_to_its_end()
    {
        uint singer = People.RoleIDs.First(static id => BotVoices.Of("", id) != null);
        AudioUI button = Templates.Make<AudioUI>("VoiceButton", Lobby.Owner)!;
        button.SetData(singer, BotVoices.Of(Servers.World.Address, singer));
        // The last data given for this role names a place without a clip, yet the presses below
        // expect sound: for such a role it must not take the place of the bot's own voice.
        button.SetData(singer, new AudioUploadInfo { uploadUrl = "nowhere" });
        List<(int Requests, bool Plays)> presses = [];
        // Each press is judged .1 seconds later. The second stops the first listening early, so
        // the third sends no report; the 7 seconds after the third let it run to its end, and only
        // then does the fourth report again.
        foreach (double pause in new[] { .5, .5, 7, .5 })
        {
            int before = WebRequest.StartedCount;
            button.OnAuditionClick();
            Wait(.1);
            presses.Add((WebRequest.StartedCount - before, button.IsPlaying));
            Wait(pause);
        }
        // The download and a report; the stop; all from the cache; a second report.
        Assert.Equal([(2, true), (0, false), (0, true), (1, true)], presses);
    }

    [Fact]
    public void A_spoken_message_reaches_another_player_and_one_that_is_not_uploaded_is_taken_back()
    {
        OpenChat("GuildTab");
        Press("SwitchModeButton");
        Wait(.5);
        Speak(2.15);
        ConversationMessageData mine = Guild.channelConversation.messagesData.Single(static message => !message.recording.isEmpty);
        // The length is in milliseconds: 2.15 seconds of holding give about 2000.
        Assert.InRange(mine.recording.length, 1900, 2100);
        Assert.Equal(File.ReadAllBytes(mine.recording.path), Servers.World.Files.Read(mine.recording.id));

        // The other player sends the id of the clip that was just uploaded, so that there is a
        // real file to fetch. That player's role id is MyID + 1.
        JoinPrivate(AddPlayer()).Send(new CmdRelayChatPeerForward { roleID = MyID, isVocal = true, length = 2000, data = mine.recording.id });
        Until("it has come", static () => Private.Find(MyID + 1)?.LastMessage != null);
        bool heard = false;
        Window.StartPlayingRecordedVoice(Private.Find(MyID + 1)!.LastMessage!, () => heard = true);
        Wait(1.5);
        // The callback belongs to the end of the clip: after 1.5 of about 2 seconds it must not
        // have run yet.
        Assert.True(GameVoiceService.Messages!.isPlaying && !heard);
        Until("it was heard", () => heard, 1);
        bool ended = false;
        // The callback must run after a failed download too, or whoever waits for it could never
        // offer the clip again.
        Window.StartPlayingRecordedVoice(new ConversationMessageData { recording = new VoiceRecordingData { id = "gone", length = 1 } }, () => ended = true);
        Until("it can be tried again", () => ended && Tip == Localization.VoiceLoadError);

        Refuse(c_UploadPlace);
        Speak(1);
        // The message is shown before its upload has succeeded, so there are two for now. When the
        // upload has failed for good, only the first may be left in the store.
        Assert.Equal(2, Guild.channelConversation.messagesData.Count(static message => !message.recording.isEmpty));
        Wait(20);
        Assert.Equal([mine], Guild.myConversationStore.Conversations.Where(static message => !message.recording.isEmpty));
    }

    [Fact]
    public void A_greeting_that_is_not_kept_yet_is_dropped_only_after_a_question()
    {
        Lobby.Popup(Templates.Find(nameof(SoundRecordingUI))!.Get<UIPopup>());
        Press("Record");
        Wait(2);
        Press("Stop");
        // Fetched while the greeting is on top, because the question will cover it in the loop.
        SoundRecordingUI greeting = Top<SoundRecordingUI>();
        foreach (Action leave in (Action[])[() => Type(Key.Escape), () => PressBeside()])
        {
            leave();
            Wait(.5);
            Assert.Equal(greeting.LeaveQuestion, Message);
            // Escape on the question means staying: the greeting is on top again and still holds
            // its take.
            Type(Key.Escape);
            Wait(.5);
            Assert.True(greeting.IsOnTop && greeting.HasUnsavedWork);
        }
        Refuse(c_UploadPlace);
        Press("Keep");
        Until("it could not be kept", static () => Tip == Localization.UploadError);
        Servers.Faults.Clear();
        // The failed attempt must not have lost the take, since it is kept here without recording
        // anew.
        Press("Keep");
        Until("it is kept", static () => Lobby.Top == null && Tip == Localization.UploadSucces);
    }

    [Fact]
    public void A_recording_hears_only_the_speaker_and_a_short_press_sends_nothing()
    {
        OpenChat("GuildTab");
        Press("SwitchModeButton");
        Wait(.5);
        Speak(2.15);
        Wait(3);
        bool ended = false;
        Window.StartPlayingRecordedVoice(Guild.channelConversation.messagesData.Single(IsSpoken), () => ended = true);
        // Pressing the button stops the voice that is playing and runs its callback, even though
        // .35 seconds are too short to send.
        Speak(.35);
        Assert.True(ended && GameVoiceService.Messages is { isPlaying: false }, "the other voice went on");
        Assert.Equal(Localization.VoiceMessageIsTooShort, Tip);
        Assert.Single(Guild.channelConversation.messagesData, IsSpoken);
        Assert.True(Window.CurrentView.m_InputPane.m_RecordButton.IsInteractable);

        // Half a sentence stays unsaid when the chat closes.
        Device.Input.Left = true;
        Wait(1.5);
        Assert.True(m_Microphone.IsOpen);
        // The chat closes with the button still down. Letting go afterwards must neither send the
        // clip nor leave the microphone open.
        Lobby.GoBack();
        Wait(1);
        Device.Input.Left = false;
        Wait(1);
        Assert.Single(Guild.channelConversation.messagesData, IsSpoken);
        Assert.False(m_Microphone.IsOpen);

        static bool IsSpoken(ConversationMessageData message) => !message.recording.isEmpty;
    }

    [Theory]
    [InlineData(0), InlineData(.5)]
    public void A_voice_that_was_just_spoken_is_sent_though_the_chat_is_closed_at_once(double pause)
    {
        OpenChat("GuildTab");
        Press("SwitchModeButton");
        Wait(.5);
        Point(Window.CurrentView.m_InputPane.m_RecordButton.Owner);
        Device.Input.Left = true;
        Wait(2.15);
        Device.Input.Left = false;
        // Lets the game see the release before Escape arrives. Without this step a pause of 0
        // would test leaving while speaking, which drops the voice.
        Step();
        Wait(pause);
        Type(Key.Escape);
        Wait(3);
        ConversationMessageData mine = Guild.channelConversation.messagesData.Single(static message => !message.recording.isEmpty);
        Assert.Single(OnServers(static world => world.State.said.ToArray()), line => Json.Write(line).Contains(mine.recording.id));
    }

    [Fact]
    public void A_chat_that_names_another_file_as_its_voice_never_deletes_it()
    {
        // The path in above begins with the voice folder as text but leads out of it, so Delete
        // can't merely compare beginnings. The path comes with a message and could name any file.
        string clip = VoiceRecordingData.voiceDataPath + "1.dat", other = Files.Place("1.dat"), above = VoiceRecordingData.voiceDataPath + "../1.dat";
        Files.Write(other, "mine");
        foreach (string path in new[] { other, above }) Assert.False(new VoiceRecordingData { length = 1, path = path }.Delete());
        Files.Write(clip, "a voice");
        Assert.True(new VoiceRecordingData { length = 1, path = clip }.Delete());
        Assert.Equal((false, true), (File.Exists(clip), File.Exists(other)));
    }

    [Fact]
    public void Without_a_service_a_clip_is_sent_as_a_text_and_only_the_own_storage_may_be_named()
    {
        OpenChat();
        GameVoiceService.instance!.Owner.Destroy();
        BareLink other = JoinChannel(AddPlayer());
        LocalPlayerDatabase.PlayerInfo!.bestGrade = 70;
        Press("SwitchModeButton");
        Wait(.5);
        Speak(2.2);
        // Another player names an address outside the servers' storage. The single line with
        // "Recoder" below shows that this one was not passed on.
        other.Send(new CmdRelayChatChannelForward { data = "Recoder#2#http://127.0.0.1:1/admin" });
        Wait(.5);
        Assert.StartsWith($"Recoder#2#{Servers.World.Address}/files/",
            Assert.Single(other.Heard<RpcRelayChatChannelReceive>(), static line => line.data.Contains("Recoder")).data);

        RecoderDisplay bubble = Window.CurrentView.Owner.GetAllBelow<RecoderDisplay>().Single();
        Choose(bubble.Owner);
        Until("it plays", () => bubble.IsPlaying, 1);
        // New data stops the clip that is playing. A length of 15 is shown as 10, and the bubble
        // is then as wide as m_SwipeDistance.
        bubble.SetInfo(new AudioUploadInfo { timeSec = 15, uploadUrl = "http://127.0.0.1:1/gone" });
        Assert.Equal((false, "10", bubble.m_SwipeDistance), (bubble.IsPlaying, bubble.m_TimesTxt.Value, (int)bubble.Owner.SizeDelta.X));
        bubble.OnPlay();
        Until("it has failed", static () => Tip == Localization.VoiceLoadError);
    }
}
