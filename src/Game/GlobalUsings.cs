// Of names that exist twice, the one that most files mean. The other wins in its own namespace.
global using GameSequenceTags = Infrastructure.GameSequenceTags;
global using Pool = Kesh.Services.Pool;
