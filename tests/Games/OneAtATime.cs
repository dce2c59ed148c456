// The game's managers are static: two stages at once would share them.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
